export interface AnnouncementElement {
  tag: string;
  attributes: Partial<Record<string, string>>;
  children: AnnouncementNode[];
}

export type AnnouncementNode = string | AnnouncementElement;

const SCRIPTS = /<script\b[^]*?<\/script>/gi;
// A ">" inside of one would end its tag.
const EVENT_HANDLERS = /\son\w+\s*=\s*("[^"]*"|'[^']*')/gi;
const TOKENS = /<(\/?)([a-z\d]+)([^>]*)>|[^<]+/gi;
const ATTRIBUTES = /([a-z:-]+)\s*=\s*(["'])(.*?)\2/gi;
const VOID_TAGS = ['br', 'img'];

const stripUnsafeAnnouncementMarkup = (markup: string) =>
  markup.replace(SCRIPTS, '').replace(EVENT_HANDLERS, '');

const decode = (text: string) =>
  text
    .replace(/&amp;/g, '&')
    .replace(/&lt;/g, '<')
    .replace(/&gt;/g, '>')
    .replace(/&nbsp;/g, ' ');

const readAttributes = (text: string) =>
  Object.fromEntries(
    [...text.matchAll(ATTRIBUTES)].map(([, name, , value]) => [name.toLowerCase(), decode(value)]),
  );

/** Never fails: an element that is not closed is dropped with all that is in it. */
export function parseAnnouncementMarkup(markup: string): AnnouncementNode[] {
  const top: AnnouncementNode[] = [];
  const open: AnnouncementElement[] = [];
  const place = (node: AnnouncementNode) => (open.at(-1)?.children ?? top).push(node);

  for (const [token, slash, name, rest] of stripUnsafeAnnouncementMarkup(markup).matchAll(TOKENS)) {
    if (!name) {
      const text = decode(token);
      if (/\S| /.test(text)) place(text);
      continue;
    }
    const tag = name.toLowerCase();
    if (slash) {
      const at = open.findLastIndex((element) => element.tag === tag);
      if (at >= 0) place(open.splice(at)[0]);
    } else {
      const element = { tag, attributes: readAttributes(rest), children: [] };
      if (VOID_TAGS.includes(tag)) place(element);
      else open.push(element);
    }
  }
  return top;
}
