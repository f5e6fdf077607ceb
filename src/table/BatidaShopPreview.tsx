import RotateCcw from 'lucide-react-native/icons/rotate-ccw';
import { useEffect, useMemo, useState } from 'react';
import { ActivityIndicator, StyleSheet, useWindowDimensions, View } from 'react-native';
import { prepareVectorAnimation } from '../platform/vectorAnimation';
import type { CosmeticItem } from '../profile/cosmetics';
import { api } from '../services/api';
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
import { GrowingTexts, Text } from '../theme/Text';
import { colors, dark, radius } from '../theme/tokens';
import { typeset } from '../theme/typeset';
import { useIsLowWindow } from '../theme/useIsLowWindow';
import { batidaLabelDelayMs, sourceForPresentation } from './motion/batidaDocument';
import { BatidaLottiePlayer } from './motion/BatidaLottiePlayer';
import { BatidaPreviewOverlays } from './motion/BatidaPreviewOverlays';
import { readLottieDocument, type LottieDocument } from './motion/readLottieDocument';
import type { ResolvedCosmeticPlan } from './motion/resolveCosmeticPlan';
import { useBatidaLabelsVisible } from './motion/useBatidaLabelsVisible';
import { assetPath } from './motion/winAnimationCache';
import type { WinType } from './rules/resultTypes';

const WIN_TYPES: readonly { value: WinType; label: string }[] = [
  { value: 'simples', label: 'Simples' },
  { value: 'carroca', label: 'Carroça' },
  { value: 'lelo', label: 'Lá e Lô' },
  { value: 'cruzada', label: 'Cruzada' },
];

const STAGE_SIDE = 280;
const PADDING = 16;

async function fetchDocument(versionId: string, signal: AbortSignal): Promise<LottieDocument> {
  const { data } = await api.get(assetPath(versionId, 'lottie'), { signal, tellsOwnErrors: true });
  const document = readLottieDocument(data);
  if (!document) throw new Error('Not fit to be played');
  return document;
}

function useWinAnimation(versionId: string | undefined) {
  const [document, setDocument] = useState<LottieDocument | null>(null);
  const [hasFailed, setHasFailed] = useState(false);
  useEffect(() => {
    if (!versionId) return undefined;
    prepareVectorAnimation();
    const question = new AbortController();
    fetchDocument(versionId, question.signal).then(
      (answer) => !question.signal.aborted && setDocument(answer),
      () => !question.signal.aborted && setHasFailed(true),
    );
    return () => question.abort();
  }, [versionId]);
  if (!versionId) return { document, error: 'Esta animação ainda não tem arquivo.' };
  return { document, error: hasFailed ? 'Não foi possível abrir a prévia.' : '' };
}

interface PlaybackProps extends Pick<ResolvedCosmeticPlan, 'profile' | 'source' | 'posterFrame' | 'isStill'> {
  winType: WinType;
  side: number;
}

function Texts(props: Omit<PlaybackProps, 'posterFrame'> & { startedAtMs: number }) {
  const { profile, source, isStill, winType, side, startedAtMs } = props;
  const { fontScale } = useWindowDimensions();
  const labelsVisible = useBatidaLabelsVisible(true, isStill ? 0 : startedAtMs + batidaLabelDelayMs(source));
  return <BatidaPreviewOverlays {...{ profile, source, winType, fontScale, labelsVisible }} stage={side} />;
}

/** Runs once; another one takes its place to play it again. */
function Playback({ posterFrame, ...play }: PlaybackProps) {
  // At the table others have begun already. Here the first frame waits for the picture.
  const [startedAtMs, setStartedAtMs] = useState<number | null>(null);
  return (
    <>
      <BatidaLottiePlayer
        source={play.source}
        isHere={startedAtMs !== null}
        startedAtMs={startedAtMs ?? 0}
        posterFrame={posterFrame}
        reducedMotion={play.isStill}
        onReady={() => setStartedAtMs(Date.now())}
        onFailure={() => setStartedAtMs(null)}
      />
      {startedAtMs !== null && <Texts {...play} startedAtMs={startedAtMs} />}
    </>
  );
}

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
              <Playback
                key={`${winType}:${replays}:${isStill}`}
                {...{ profile, source, isStill, winType, side }}
                posterFrame={animation.posterFrame}
              />
            )}
          </GrowingTexts>
          {error ? (
            <Text style={styles.error}>{error}</Text>
          ) : (
            !source && <ActivityIndicator color={dark.text} />
          )}
        </FeltBand>
        <View style={isLow ? styles.lowControls : styles.controls}>
          {isLow && heading}
          <ChoicePills
            options={WIN_TYPES}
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
              style={[styles.button, styles.again]}
              textStyle={typeset.row}
              onPress={replay}
            />
            <Button
              variant="quiet"
              silent
              title={isStill ? 'Com movimento' : 'Movimento reduzido'}
              style={[styles.button, styles.still]}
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
  button: { height: 44, paddingVertical: 0, paddingHorizontal: 8 },
  again: { flex: 2 },
  still: { flex: 3 },
  note: { marginTop: -2, color: dark.textSecond, ...typeset.small, lineHeight: 17, textAlign: 'center' },
  close: { margin: PADDING, marginTop: 12 },
});
