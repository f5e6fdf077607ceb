import { useRef } from 'react';
import { Pressable, StyleSheet, useWindowDimensions, type ScrollView } from 'react-native';
import { BlurModal } from '../../theme/dialogs/BlurModal';
import { DialogBackdrop } from '../../theme/dialogs/DialogBackdrop';
import { DialogCard } from '../../theme/dialogs/DialogCard';
import { FadingScroll } from '../../theme/FadingScroll';
import { IvoryTile } from '../../theme/IvoryTile';
import { sfx } from '../../theme/sound/sfx';
import { Text } from '../../theme/Text';
import { colors, dark, ivory, radius } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { BRAZIL_UF_OPTIONS } from '../model/brazilStates';

const ROW_H = 48;
/** Of the window's height. */
const LIST_SHARE = 0.7;

interface BrazilUfDialogProps {
  visible: boolean;
  value: string;
  onChoose: (uf: string) => void;
  onClose: () => void;
}

function UfList({ value, onChoose }: Pick<BrazilUfDialogProps, 'value' | 'onChoose'>) {
  const { height } = useWindowDimensions();
  const list = useRef<ScrollView>(null);
  // Half a row at the end tells that there are more.
  const listH = (Math.floor((height * LIST_SHARE) / ROW_H) + 0.5) * ROW_H;
  const chosenY = BRAZIL_UF_OPTIONS.findIndex(({ uf }) => uf === value) * ROW_H;

  return (
    <FadingScroll
      ref={list}
      color={dark.card}
      nestedScrollEnabled
      accessibilityRole="radiogroup"
      style={{ maxHeight: listH }}
      contentContainerStyle={styles.list}
      onContentSizeChange={() =>
        list.current?.scrollTo({ y: chosenY - (listH - ROW_H) / 2, animated: false })
      }
    >
      {BRAZIL_UF_OPTIONS.map(({ uf, label }) => {
        const isChosen = uf === value;
        return (
          <Pressable
            key={uf}
            accessibilityRole="radio"
            aria-checked={isChosen}
            style={({ pressed }) => [styles.row, pressed && styles.pressed]}
            onPress={() => {
              sfx.buttonClick();
              onChoose(uf);
            }}
          >
            {isChosen && <IvoryTile style={styles.tile} />}
            <Text
              numberOfLines={1}
              maxFontSizeMultiplier={1.15}
              style={[styles.label, isChosen && styles.chosenLabel]}
            >
              {`${uf} — ${label}`}
            </Text>
          </Pressable>
        );
      })}
    </FadingScroll>
  );
}

export const BrazilUfDialog = ({ visible, value, onChoose, onClose }: BrazilUfDialogProps) => (
  <BlurModal visible={visible} onRequestClose={onClose}>
    <DialogCard title="Estado (UF)">
      <UfList value={value} onChoose={onChoose} />
    </DialogCard>
    <DialogBackdrop onPress={onClose} />
  </BlurModal>
);

const styles = StyleSheet.create({
  list: { paddingBottom: 12 },
  row: { height: ROW_H, justifyContent: 'center', paddingHorizontal: 12 },
  pressed: { opacity: 0.8 },
  tile: { position: 'absolute', top: 2, bottom: 4, left: 0, right: 0, borderRadius: radius.md },
  label: { color: colors.textPrimary, ...typeset.text },
  chosenLabel: { color: ivory.ink, fontWeight: '700' },
});
