import { fireEvent, render, screen } from '@testing-library/react-native';
import { openUrl } from '../../platform/openUrl';
import { AnnouncementRichBody } from './AnnouncementRichBody';

jest.mock('../../platform/openUrl', () => ({
  openUrl: jest.fn(() => Promise.reject(new Error('No browser'))),
}));

test('a paragraph runs on in one text, whatever is marked in it', () => {
  render(<AnnouncementRichBody html="Venha <b>jogar</b>!<p>Mesa <i>grátis</i><br>hoje</p>" />);
  expect(screen.getByText('Venha jogar!')).toBeOnTheScreen();
  expect(screen.getByText('Mesa grátis\nhoje')).toBeOnTheScreen();
});

test('the items of a list are numbered', () => {
  render(<AnnouncementRichBody html="<ol><li>Entre</li><li>Jogue</li></ol>" />);
  expect(screen.getAllByText(/./).map(({ children }) => children[0])).toEqual(['1.', 'Entre', '2.', 'Jogue']);
});

test.each([
  ['https://jogo.example/regras', 1],
  ['http://jogo.example/regras', 0],
  ['javascript:alert(1)', 0],
  ['intent://jogo', 0],
  ['/regras', 0],
])('a press on a link to %s opens %p pages', (href, pages) => {
  render(
    <AnnouncementRichBody
      html={`<a href="${href}">regras</a><div><a href="${href}"><img src="https://cdn.example/a.png" alt="cartaz"></a></div>`}
    />,
  );
  fireEvent.press(screen.getByText('regras'));
  expect(openUrl).toHaveBeenCalledTimes(pages);
  fireEvent.press(screen.getByLabelText('cartaz'));
  expect(jest.mocked(openUrl).mock.calls).toEqual(Array(2 * pages).fill([href]));
});

test('pictures come over https only', () => {
  const addresses = [
    'https://cdn.example/a.png',
    'http://cdn.example/b.png',
    'data:image/png;base64,AA',
    '/c.png',
  ];
  render(<AnnouncementRichBody html={addresses.map((src) => `<img src="${src}">`).join('')} />);
  expect(screen.getAllByLabelText('imagem')).toHaveLength(1);
});
