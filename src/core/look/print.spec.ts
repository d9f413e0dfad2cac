import { print_page } from './print';

it('A shop’s print styles can’t put anything else on the paper', () => {
  const coupon = document.createElement('p');
  coupon.textContent = '$25 Off <b>today</b>';
  const page = print_page(coupon, 'Coupon', '</style><img src="x" onerror="run()"><style>p { color: red }');

  const paper = new DOMParser().parseFromString(page, 'text/html');
  expect(paper.body.textContent).toBe('$25 Off <b>today</b>');
  expect(paper.querySelectorAll('img, b')).toHaveLength(0);
});
