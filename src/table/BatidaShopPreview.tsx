import RotateCcw from 'lucide-react-native/icons/rotate-ccw';
import { useMemo, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { CosmeticItem } from '../store/cosmetics';
import { Button } from '../theme/Button';
import { BlurModal } from '../theme/dialogs/BlurModal';
import { DialogBackdrop } from '../theme/dialogs/DialogBackdrop';
import { DialogSurface } from '../theme/dialogs/DialogSurface';
import { DialogTitle } from '../theme/dialogs/DialogTitle';
import { FadingScroll } from '../theme/FadingScroll';
import { FeltBand } from '../theme/FeltBand';
import { ChoicePills } from '../theme/fields/ChoicePills';
import { Icon } from '../theme/icons';
import { prefersReducedMotionSync } from '../theme/motion/reducedMotion';
import { Spinner } from '../theme/Spinner';
import { GrowingTexts, Text } from '../theme/Text';
import { colors, dark, radius } from '../theme/tokens';
import { typeset } from '../theme/typeset';
import { useIsLowWindow } from '../theme/useIsLowWindow';
import { sourceForPresentation } from './motion/batidaDocument';
import { BatidaPreviewPlayback } from './motion/BatidaPreviewPlayback';
import { useWinAnimation } from './motion/useWinAnimation';
import type { WinType } from './rules/resultTypes';

const BATIDA_PREVIEW_WIN_TYPES: readonly { value: WinType; label: string }[] = [
  { value: 'simples', label: 'Simples' },
  { value: 'carroca', label: 'Carroça' },
  { value: 'lelo', label: 'Lá e Lô' },
  { value: 'cruzada', label: 'Cruzada' },
];

const STAGE_SIDE = 280;
const PADDING = 16;

interface PreviewProps {
  item: CosmeticItem;
  onClose: () => void;
}

function Preview({ item: { name, priceCoins, animation }, onClose }: PreviewProps) {
  const { document, error } = useWinAnimation(animation?.versionId);
  const [winType, setWinType] = useState<WinType>('simples');
  const [isStill, setStill] = useState(prefersReducedMotionSync);
  const [replays, setReplays] = useState(0);
  const replay = () => setReplays((count) => count + 1);

  const isLow = useIsLowWindow();
  const side = Math.min(STAGE_SIDE, Math.floor(0.94 * useWindowDimensions().width) - 2 * PADDING - 2);
  const profile = animation?.profile;
  const source = useMemo(
    () => (document && profile ? sourceForPresentation(profile, document, winType) : null),
    [document, profile, winType],
  );

  const heading = (
    <View>
      <DialogTitle style={styles.name}>{name}</DialogTitle>
      <Text style={styles.price}>{priceCoins} Moedas do Clube</Text>
    </View>
  );
  return (
    <DialogSurface style={isLow ? styles.lowCard : styles.card}>
      <FadingScroll
        color={dark.card}
        alwaysBounceVertical={false}
        contentContainerStyle={[styles.content, isLow && styles.contentInRow]}
      >
        {!isLow && heading}
        <FeltBand style={[styles.stage, { width: side, height: side }]}>
          <GrowingTexts value={false}>
            {source && profile && !error && (
              <BatidaPreviewPlayback
                key={`${replays} ${isStill}`}
                {...{ profile, source, isStill, winType, side }}
                posterFrame={animation.posterFrame}
              />
            )}
          </GrowingTexts>
          {error ? <Text style={styles.error}>{error}</Text> : !source && <Spinner color={dark.text} />}
        </FeltBand>
        <View style={isLow ? styles.lowControls : styles.controls}>
          {isLow && heading}
          <ChoicePills
            options={BATIDA_PREVIEW_WIN_TYPES}
            value={winType}
            size="sm"
            accessibilityLabel="Tipo de batida"
            style={styles.winTypes}
            onChoose={(chosen) => {
              setWinType(chosen);
              replay();
            }}
          />
          <View style={styles.buttons}>
            <Button
              variant="quiet"
              silent
              title="Repetir"
              before={<Icon icon={RotateCcw} size={16} strokeWidth={2.2} />}
              style={[styles.button, !isLow && styles.again]}
              textStyle={typeset.row}
              onPress={replay}
            />
            <Button
              variant="quiet"
              silent
              title={isStill ? 'Com movimento' : 'Movimento reduzido'}
              style={[styles.button, !isLow && styles.still]}
              textStyle={typeset.row}
              onPress={() => setStill(!isStill)}
            />
          </View>
          <Text style={styles.note}>Prévia com os mesmos textos da mesa · não compra nem equipa.</Text>
          {isLow && <Button variant="quiet" silent title="Fechar" onPress={onClose} />}
        </View>
      </FadingScroll>
      {!isLow && <Button variant="quiet" silent title="Fechar" style={styles.close} onPress={onClose} />}
    </DialogSurface>
  );
}

interface BatidaShopPreviewProps {
  /** Of the category "WIN_ANIMATION"; null while nothing is shown. */
  item: CosmeticItem | null;
  onClose: () => void;
}

/** How a win animation looks at the table, before it is bought. */
export const BatidaShopPreview = ({ item, onClose }: BatidaShopPreviewProps) => (
  <BlurModal visible={item !== null} onRequestClose={onClose}>
    {item && <Preview key={item.animation?.versionId} item={item} onClose={onClose} />}
    <DialogBackdrop hasCloseButton onPress={onClose} />
  </BlurModal>
);

const styles = StyleSheet.create({
  card: { maxWidth: 420 },
  lowCard: { maxWidth: 640 },
  content: { alignItems: 'center', padding: PADDING, paddingBottom: 0 },
  contentInRow: { flexDirection: 'row', gap: PADDING, paddingBottom: PADDING },
  name: { color: colors.textPrimary, ...typeset.title, textAlign: 'center' },
  price: { color: colors.gold, ...typeset.hint, fontWeight: '700', textAlign: 'center' },
  stage: { marginTop: 10, borderBottomWidth: 0, borderRadius: radius.lg },
  error: { padding: 20, color: dark.textQuiet, ...typeset.text, textAlign: 'center' },
  controls: { alignSelf: 'stretch', gap: 12, marginTop: 12 },
  lowControls: { flex: 1, gap: 12 },
  winTypes: { flexWrap: 'wrap', justifyContent: 'center', gap: 6 },
  buttons: { flexDirection: 'row', gap: 8 },
  button: { flex: 1, height: 44, paddingVertical: 0, paddingHorizontal: 8 },
  again: { flex: 2 },
  still: { flex: 3 },
  note: { marginTop: -2, color: dark.textSecond, ...typeset.small, textAlign: 'center' },
  close: { margin: PADDING, marginTop: 12 },
});
