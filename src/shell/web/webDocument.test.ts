/** @jest-environment jsdom */
import { applyWebDocumentPolicy, formatAppDocumentTitle } from './webDocument';

test.each([
  ['a bare page', ''],
  ['a page that names translators already', '<meta name="google" content="translate">'],
])('%s is marked as Portuguese and not to be translated', (_, head) => {
  const page = document.implementation.createHTMLDocument('x');
  page.head.innerHTML = head;
  page.body.innerHTML = '<div id="root"></div>';
  applyWebDocumentPolicy(page);
  applyWebDocumentPolicy(page);
  expect(page.title).toBe('Pedravox');
  expect(page.documentElement.lang).toBe('pt-BR');
  expect(page.querySelectorAll('html.notranslate, body.notranslate, #root.notranslate')).toHaveLength(3);
  expect(page.querySelectorAll('[translate="no"]')).toHaveLength(3);
  const metas = [...page.querySelectorAll('meta')].map((meta) => [meta.name, meta.content]);
  expect(metas).toEqual([['google', 'notranslate']]);
});

test.each([
  ['Wallet', 'Carteira', 'Carteira'],
  ['Wallet', 'Wallet', 'Pedravox'],
  ['Wallet', undefined, 'Pedravox'],
  ['ModeSelect', 'Jogar', 'Pedravox'],
])('the page of %s with the title %s is called %s', (name, title, expected) => {
  expect(formatAppDocumentTitle({ title }, { name })).toBe(expected);
});
