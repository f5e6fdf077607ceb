import { routesWith } from '../../navigation/routeFacts';

const APP_DOCUMENT_TITLE = 'Pedravox';

/** Says that the page is Portuguese, and keeps translators from rewriting the texts under React's hands. */
export function applyWebDocumentPolicy(page: Document | undefined = globalThis.document): void {
  if (!page?.documentElement) return;
  page.documentElement.lang = 'pt-BR';
  page.title = APP_DOCUMENT_TITLE;
  for (const element of [page.documentElement, page.body, page.getElementById('root')]) {
    element?.setAttribute('translate', 'no');
    element?.classList.add('notranslate');
  }
  const meta = page.querySelector('meta[name="google"]') ?? page.createElement('meta');
  meta.setAttribute('name', 'google');
  meta.setAttribute('content', 'notranslate');
  if (!meta.parentNode) page.head.appendChild(meta);
}

/** The page's title for the focused route. */
export function formatAppDocumentTitle(
  options: { title?: string } | undefined,
  route: { name: string } | undefined,
): string {
  const title = options?.title;
  const isHome = routesWith('lobby').includes(route?.name);
  return title && title !== route?.name && !isHome ? title : APP_DOCUMENT_TITLE;
}
