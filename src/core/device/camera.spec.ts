/*
 * Runs take_photo against a mocked camera plugin. The last two values of a row say how often it
 * should ask for permission and open the camera.
 */
import { take_photo } from './camera';

/**
 * Hoisted, because vi.mock runs before the imports and its factory needs this object.
 */
const camera = vi.hoisted(() => ({
  checkPermissions: vi.fn(),
  requestPermissions: vi.fn(),
  takePhoto: vi.fn(),
  chooseFromGallery: vi.fn(),
}));
vi.mock('@capacitor/camera', () => ({ Camera: camera }));

describe('the phone’s camera', () => {
  it.each([
    ['denied', 'granted', 'denied', 0, 0],
    ['prompt', 'denied', 'denied', 1, 0],
    ['prompt-with-rationale', 'granted', 'photo.jpg', 1, 1],
    ['granted', 'denied', 'photo.jpg', 0, 1],
  ])('"%s", then answered "%s", gives "%s"', async (state, answer, photo, asked, taken) => {
    // The mocks are shared, so without this the calls of earlier rows would count against the
    // expected 0.
    vi.clearAllMocks();
    camera.checkPermissions.mockResolvedValue({ camera: state });
    camera.requestPermissions.mockResolvedValue({ camera: answer });
    camera.takePhoto.mockResolvedValue({ webPath: 'photo.jpg' });
    expect(await take_photo('camera')).toBe(photo);
    expect(camera.requestPermissions).toHaveBeenCalledTimes(asked);
    expect(camera.takePhoto).toHaveBeenCalledTimes(taken);
  });
});
