/*
 * Checks how device_in reads the first brackets of a user agent: on Android the model is the last
 * part without its build, elsewhere the first part. Underscores in a version become dots, and text
 * without brackets gives empty strings.
 */
import { device_in } from './facts';

describe('a browser tells of its device', () => {
  it.each([
    ['Mozilla/5.0 (Linux; Android 14; Pixel 8 Build/UD1A) AppleWebKit/537.36', 'Pixel 8', '14'],
    ['Mozilla/5.0 (iPhone; CPU iPhone OS 17_5_1 like Mac OS X) AppleWebKit/605.1.15', 'iPhone', '17.5.1'],
    ['Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7) AppleWebKit/537.36', 'Macintosh', '10.15.7'],
    ['Mozilla/5.0 (Windows NT 10.0; Win64; x64; rv:128.0) Gecko/20100101', 'Windows NT 10.0', '10.0'],
    ['something else', '', ''],
  ])('%s', (user_agent, device_model, device_version) => {
    expect(device_in(user_agent)).toEqual({ device_model, device_version });
  });
});
