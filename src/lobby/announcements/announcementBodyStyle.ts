import type { TextStyle } from 'react-native';
import { colors } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';

/** Of plain and of rich announcements. */
export const announcementBodyStyle = {
  color: colors.textSecondary,
  ...typeset.note,
  textAlign: 'left',
} as const satisfies TextStyle;

const HEADING_SIZES = new Map([
  ['h1', 22],
  ['h2', 18],
  ['h3', 16],
]);

/** What a tag changes for the text in it. The rest carries on from the text around it. */
export function styleOfTag(tag: string): TextStyle {
  const isStrong = tag === 'strong' || tag.startsWith('h') || tag === 'b';
  const fontSize = HEADING_SIZES.get(tag) ?? announcementBodyStyle.fontSize;
  return {
    color: isStrong ? colors.textPrimary : announcementBodyStyle.color,
    fontSize,
    lineHeight: Math.max(announcementBodyStyle.lineHeight, Math.round(fontSize * 1.3)),
    ...(isStrong && { fontWeight: '800' }),
    ...((tag === 'em' || tag === 'i') && { fontStyle: 'italic' }),
    ...(tag === 'u' && { textDecorationLine: 'underline' }),
    ...(tag === 'a' && { color: '#7dd3fc', textDecorationLine: 'underline' }),
  };
}
