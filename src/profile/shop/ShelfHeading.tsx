import { StyleSheet, View } from 'react-native';
import { EdgePressable } from '../../theme/EdgePressable';
import { IconChevronRight } from '../../theme/icons';
import { Text } from '../../theme/Text';
import { dark, ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';

import { SHOP_HEADING_HEIGHT } from './shopSections';

interface SectionHeadingProps {
  title: string;
  /** Where there is more than the section shows. */
  onShowAll?: () => void;
}

export const ShelfHeading = ({ title, onShowAll }: SectionHeadingProps) => (
  <View style={styles.heading}>
    <Text accessibilityRole="header" style={styles.title}>
      {title}
    </Text>
    {onShowAll && (
      <EdgePressable
        accessibilityLabel={`Ver todos: ${title}`}
        hitSlop={12}
        style={styles.all}
        onPress={onShowAll}
      >
        <Text style={styles.allText}>Ver todos</Text>
        <IconChevronRight size={15} color={ivory.link} strokeWidth={2.4} />
      </EdgePressable>
    )}
  </View>
);

const styles = StyleSheet.create({
  heading: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    height: SHOP_HEADING_HEIGHT,
    // It belongs to the cards below.
    paddingTop: 10,
    paddingBottom: 8,
  },
  title: { flexShrink: 1, color: dark.text, ...typeset.money, fontWeight: '800' },
  all: { flexDirection: 'row', alignItems: 'center', gap: 1 },
  allText: { color: ivory.link, ...typeset.row, fontWeight: '600' },
});
