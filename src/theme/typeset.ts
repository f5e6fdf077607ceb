/** The sizes of text with their line heights. Nothing is smaller than the first. */
export const typeset = {
  /** Seats, badges. */
  tiny: { fontSize: 11, lineHeight: 13 },
  /** Labels, lines below a title. */
  small: { fontSize: 12, lineHeight: 15 },
  /** Hints, running text in groups of rows. */
  hint: { fontSize: 13, lineHeight: 18 },
  /** Titles of rows, the line below a page's title. */
  row: { fontSize: 14, lineHeight: 18 },
  /** Notices and longer texts. */
  note: { fontSize: 14, lineHeight: 20 },
  /** Titles of cards, buttons. */
  label: { fontSize: 15, lineHeight: 20 },
  text: { fontSize: 15, lineHeight: 22 },
  /** Money, the headings of sections. */
  money: { fontSize: 17, lineHeight: 21 },
  title: { fontSize: 20, lineHeight: 26, fontWeight: '800' },
  /** Titles of pages, results. */
  page: { fontSize: 24, lineHeight: 30, fontWeight: '800' },
} as const;
