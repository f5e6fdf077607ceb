import { StyleSheet, View } from 'react-native';
import { FIELD_ICON_COLOR } from '../../theme/fields/fieldLook';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { joinLastWords } from '../../utils/joinLastWords';
import type { LegalSection } from '../model/termsSections';

const BULLET = '• ';

const Paragraph = ({ text }: { text: string }) =>
  text.startsWith(BULLET) ? (
    <View style={styles.list}>
      {text.split('\n').map((line) => (
        <View key={line} style={styles.item}>
          <Text aria-hidden style={styles.bullet}>
            •
          </Text>
          <Text style={styles.itemText}>{joinLastWords(line.slice(BULLET.length))}</Text>
        </View>
      ))}
    </View>
  ) : (
    <Text style={styles.text}>{joinLastWords(text)}</Text>
  );

export const LegalSections = ({ sections }: { sections: readonly LegalSection[] }) =>
  sections.map(({ title, body }) => (
    <View key={title} style={styles.section}>
      <Text accessibilityRole="header" style={legalHeadingStyle}>
        {title}
      </Text>
      {body.split('\n\n').map((text) => (
        <Paragraph key={text} text={text} />
      ))}
    </View>
  ));

export const legalHeadingStyle = { color: colors.textPrimary, ...typeset.money, fontWeight: '800' } as const;

const styles = StyleSheet.create({
  section: { marginTop: 24 },
  text: { marginTop: 6, color: dark.textQuiet, ...typeset.text },
  list: { gap: 3, marginTop: 8 },
  item: { flexDirection: 'row' },
  bullet: { minWidth: 16, paddingLeft: 2, paddingRight: 6, color: FIELD_ICON_COLOR, ...typeset.text },
  itemText: { flex: 1, color: dark.textQuiet, ...typeset.text },
});
