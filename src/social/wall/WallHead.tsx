/*
 * Reads the quota from the wall's store and sets it beside the button that opens the composer.
 * With 3 remaining of 5 it reads "3 de 5 publicações restantes hoje."
 */
import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { Button } from '../../theme/Button';
import { IconPlus } from '../../theme/icons';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import type { Wall } from './openWall';

/** How much the player may still post today, and the way to it. */
export function WallHead({ wall, onCompose }: { wall: Wall; onCompose: () => void }) {
  // While there is no quota the Text is drawn empty but not left out: as the row spreads its
  // children, a button alone in it would jump to the left.
  const quota = useStore(wall.store, (state) => state.quota);
  return (
    <View style={styles.head}>
      <View style={styles.row}>
        <Text style={styles.quota}>
          {quota && (
            <>
              <Text style={styles.count}>{`${quota.remaining} de ${quota.limit}`}</Text>
              {' publicações restantes hoje.'}
            </>
          )}
        </Text>
        <Button
          variant="play"
          title="Publicar"
          before={<IconPlus size={18} strokeWidth={2.6} />}
          style={styles.publish}
          onPress={onCompose}
        />
      </View>
    </View>
  );
}

/**
 * The button takes 44 of the row, 40 and a margin of 2 above and below. The text wraps at 150.
 */
const styles = StyleSheet.create({
  head: { paddingHorizontal: 12, borderBottomWidth: 1, borderBottomColor: dark.divider },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    marginTop: 8,
    marginBottom: 7,
  },
  quota: { flexShrink: 1, maxWidth: 150, color: dark.textSecond, ...typeset.hint },
  count: { color: colors.textPrimary, fontWeight: '700' },
  publish: { height: 40, paddingVertical: 0, paddingLeft: 12, paddingRight: 16, gap: 6, marginVertical: 2 },
});
