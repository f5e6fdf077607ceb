import { parseAnnouncementMarkup, type AnnouncementNode } from './announcementMarkup';

/** As nested lists: the tag, then what is in it. */
const outline = (node: AnnouncementNode): unknown =>
  typeof node === 'string' ? node : [node.tag, ...node.children.map(outline)];

test.each([
  ['a closed paragraph', '<P>a<br/>b</P>', [['p', 'a', ['br'], 'b']]],
  ['one that is never closed', 'a<p>b', ['a']],
  ['an element left open in a closed one', '<p>a<b>b</p>c', [['p', 'a'], 'c']],
  ['a closing tag too many', '<p>a</b></p>', [['p', 'a']]],
  [
    'line breaks and blanks between items',
    '<ul><li>a</li>\n<li>b</li> </ul>',
    [['ul', ['li', 'a'], ['li', 'b'], ' ']],
  ],
  ['escaped characters', '1 &amp;lt; 2&nbsp;&gt; &quot;', ['1 < 2 > &quot;']],
  ['a "<" that opens no tag', '1 < 2<!-- c -->', ['1 ', ' 2', '!-- c -->']],
  ['a script', 'a<SCRIPT src="x">alert("<b>1</b>")</script >b</script>c', ['ac']],
  ['an event handler', '<b onclick="if (2 > 1) alert(1)">a</b>', [['b', 'a']]],
])('reads %s', (_, markup, expected) => {
  expect(parseAnnouncementMarkup(markup).map(outline)).toEqual(expected);
});

test('reads the attributes in quotes', () => {
  const [link] = parseAnnouncementMarkup(
    `<a HREF='https://jogo.example/?a=1&amp;b=2' title="Copo d'água" rel=me onclick='alert(1)'>a</a>`,
  );
  expect(link).toMatchObject({
    attributes: { href: 'https://jogo.example/?a=1&b=2', title: "Copo d'água" },
  });
  expect(Object.keys((link as { attributes: object }).attributes)).toEqual(['href', 'title']);
});
