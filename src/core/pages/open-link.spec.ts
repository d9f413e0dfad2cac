import { open_shop_site, openLink } from './open-link';

describe('an address outside the app', () => {
  const opened = vi.spyOn(window, 'open').mockReturnValue(null);
  beforeEach(() => opened.mockClear());

  test.each([
    ['https://book.example/marlow', 'https://book.example/marlow'],
    ['book.example/marlow?day=2', 'https://book.example/marlow?day=2'],
    ['book.example:8080', 'https://book.example:8080'],
  ])('%s opens %s', (address, page) => {
    openLink(address);
    expect(opened).toHaveBeenCalledExactlyOnceWith(page, '_blank', 'noopener');
  });

  test.each(['', '#', '/faq', 'javascript:alert(document.domain)', 'a.b:alert(1)', 'data:text/html,x.y'])(
    '"%s" opens nothing',
    (address) => {
      openLink(address);
      expect(opened).not.toHaveBeenCalled();
    },
  );

  test.each([
    ['https', 'https://marlow.example'],
    ['', 'http://marlow.example'],
  ])('the shop’s site opens with the scheme "%s"', (http_protocol, page) => {
    open_shop_site({ http_protocol, landing_page: 'marlow.example' });
    expect(opened).toHaveBeenCalledExactlyOnceWith(page, '_blank', 'noopener');
  });
});
