import Clock from 'lucide-react-native/icons/clock';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { apiUrl } from '../../services/api';
import { Button } from '../../theme/Button';
import { ListSwitch } from '../../theme/fields/ListSwitch';
import { TextArea } from '../../theme/fields/TextArea';
import { CachedImage } from '../../theme/images/CachedImage';
import { LiveText } from '../../theme/LiveText';
import { Notice, NoticeText } from '../../theme/Notice';
import { Text } from '../../theme/Text';
import { colors, dark, ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { dateAndTime } from '../../utils/clockTexts';
import { formatBrl } from '../../utils/formatBrl';
import { CHAT_TEXT_LENGTH } from '../../utils/sharedLimits';
import {
  momentExpiryLabel,
  momentModeLabel,
  sharedMediaOf,
  type MomentChoice,
  type SharedMomentMedia,
} from './moments';
import { canShareOutside } from './momentSharing';
import type { MomentDraft, MomentGoal, MomentsSheetState } from './useMomentsSheet';
import { MomentsCard } from './MomentsCard';

const HIGHEST_PICTURE = 360;

interface PreviewProps {
  sheet: MomentsSheetState;
  draft: MomentDraft;
}

function AmountSwitches({ sheet, draft: { moment, choice } }: PreviewProps) {
  const { entryAmount, prizeAmount } = moment;
  const change = (shown: Partial<MomentChoice>) => sheet.change({ choice: { ...choice, ...shown } });
  if (entryAmount === undefined && prizeAmount === undefined) return null;
  return (
    <View>
      {entryAmount !== undefined && (
        <ListSwitch
          label={`Mostrar valor de entrada (${formatBrl(entryAmount)})`}
          accessibilityLabel="Mostrar valor de entrada"
          labelStyle={typeset.row}
          value={choice.showEntry}
          onChange={(showEntry) => change({ showEntry })}
        />
      )}
      {prizeAmount !== undefined && (
        <ListSwitch
          label={`Mostrar prêmio recebido (${formatBrl(prizeAmount)})`}
          accessibilityLabel="Mostrar prêmio recebido"
          labelStyle={typeset.row}
          value={choice.showPrize}
          onChange={(showPrize) => change({ showPrize })}
        />
      )}
      <Text style={styles.hint}>A imagem é a tela da partida. Valores ocultos não são enviados.</Text>
    </View>
  );
}

/** The ways to others. The first one is the main button. */
function Goals({ sheet, draft }: PreviewProps) {
  const { status, goal, isBusy } = sheet;
  const hasChat = status?.chat !== false;
  const button = (to: MomentGoal) => ({
    busy: isBusy,
    loading: goal === to,
    disabled: !draft.moment.publishable,
    onPress: () => sheet.share(draft, to),
  });
  return (
    <>
      {hasChat && <Button title="Enviar no chat" {...button('chat')} />}
      {status?.wall !== false && (
        <>
          <Button variant={hasChat ? 'quiet' : 'primary'} title="Publicar no mural" {...button('wall')} />
          <Text style={styles.quota}>No mural, o momento usa a mesma cota diária das publicações.</Text>
        </>
      )}
      {canShareOutside && <Button variant="quiet" title="Compartilhar fora do app" {...button('outside')} />}
    </>
  );
}

interface MomentPreviewProps extends PreviewProps {
  onPick?: (choice: MomentChoice, media: SharedMomentMedia) => void;
}

/** One moment, before it goes to others. */
export function MomentPreview({ sheet, draft, onPick }: MomentPreviewProps) {
  const { moment, choice, caption } = draft;
  const window = useWindowDimensions();
  const width = Math.min(window.width - 76, 560);
  const height = Math.min(HIGHEST_PICTURE, window.height / 2, (width * moment.height) / moment.width);
  return (
    <MomentsCard title={onPick ? 'Anexar momento' : 'Compartilhar momento'}>
      <View style={styles.field}>
        <CachedImage
          source={{ uri: apiUrl(moment.url) }}
          contentFit="contain"
          accessibilityLabel="Tela da partida"
          style={{ width: '100%', height }}
        />
      </View>
      <Text style={styles.facts}>
        {[
          momentModeLabel(moment.mode),
          dateAndTime(moment.createdAt),
          // On one line.
          momentExpiryLabel(moment.expiresAt).replaceAll(' ', '\u00a0'),
        ].join(' · ')}
      </Text>
      {!moment.publishable && (
        <Notice icon={Clock} style={styles.waiting}>
          <NoticeText>Você poderá compartilhar este momento quando a partida terminar.</NoticeText>
        </Notice>
      )}
      <AmountSwitches sheet={sheet} draft={draft} />
      {!onPick && (
        <TextArea
          label="Legenda"
          lines={3}
          placeholder="Legenda (opcional)"
          value={caption}
          maxLength={CHAT_TEXT_LENGTH}
          busy={sheet.isBusy}
          style={styles.caption}
          onChangeText={(text) => sheet.change({ caption: text })}
        />
      )}
      <LiveText text={sheet.trouble} style={styles.trouble} />
      <View style={styles.buttons}>
        {onPick ? (
          <Button
            title="Anexar"
            disabled={!moment.publishable}
            onPress={() => onPick(choice, sharedMediaOf(moment, choice))}
          />
        ) : (
          <Goals sheet={sheet} draft={draft} />
        )}
        <Button
          variant="quiet"
          title="Voltar"
          style={styles.back}
          textStyle={styles.backText}
          onPress={sheet.back}
        />
      </View>
    </MomentsCard>
  );
}

const styles = StyleSheet.create({
  field: { marginTop: 12, borderRadius: 12, overflow: 'hidden', backgroundColor: '#070B09' },
  facts: { color: dark.textSecond, ...typeset.hint, marginVertical: 8 },
  waiting: { marginTop: 4, marginBottom: 6 },
  hint: { color: dark.textSecond, ...typeset.hint, marginTop: 4 },
  caption: { marginTop: 12 },
  trouble: { color: colors.error, ...typeset.row, marginTop: 12 },
  buttons: { gap: 13, marginTop: 14 },
  quota: { color: dark.textSecond, ...typeset.small, textAlign: 'center', marginTop: -6 },
  back: { borderColor: 'transparent', marginVertical: -6 },
  backText: { color: ivory.link },
});
