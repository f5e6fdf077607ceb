import Camera from 'lucide-react-native/icons/camera';
import Check from 'lucide-react-native/icons/check';
import Share2 from 'lucide-react-native/icons/share-2';
import Trash2 from 'lucide-react-native/icons/trash-2';
import type { ComponentType } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { viewCapture } from '../../platform/viewCapture';
import { apiUrl } from '../../services/api';
import { Button } from '../../theme/Button';
import { useTapGuard } from '../../theme/dialogs/useTapGuard';
import { EdgePressable } from '../../theme/EdgePressable';
import { Icon, type IconProps } from '../../theme/icons';
import { CachedImage } from '../../theme/images/CachedImage';
import { LoadState } from '../../theme/LoadState';
import { StateCard, StateIcon } from '../../theme/StateCard';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import {
  momentErrorMessage,
  momentExpiryLabel,
  momentModeLabel,
  momentsOfMatchFirst,
  type Moment,
} from './moments';
import type { MomentsSheetState } from './useMomentsSheet';
import { MomentsCard } from './MomentsCard';

const USUAL_DAYS = 7;

const HOW_TO_SAVE = viewCapture
  ? 'Durante a partida, toque no ícone de câmera para guardar a tela. No fim, dá para salvar a vitória ou a derrota.'
  : 'Momentos são salvos no app para Android.';

const dayAndTime = new Intl.DateTimeFormat('pt-BR', {
  day: '2-digit',
  month: '2-digit',
  hour: '2-digit',
  minute: '2-digit',
});

interface RowActionProps {
  title: string;
  icon: ComponentType<IconProps>;
  color: string;
  disabled?: boolean;
  onPress: () => void;
  style?: ViewStyle;
}

const RowAction = ({ title, icon, color, style, ...press }: RowActionProps) => (
  <EdgePressable clicks {...press} style={[styles.action, style]}>
    <Icon icon={icon} size={16} color={color} strokeWidth={2.2} />
    <Text style={[styles.actionText, { color }]}>{title}</Text>
  </EdgePressable>
);

interface MomentRowProps {
  moment: Moment;
  isOfThisMatch: boolean;
  isPicking: boolean;
  sheet: MomentsSheetState;
}

function MomentRow({ moment, isOfThisMatch, isPicking, sheet }: MomentRowProps) {
  const isArmed = sheet.armedId === moment.id;
  const tapGuard = useTapGuard(String(isArmed));
  const open = () => sheet.open(moment);
  return (
    <View style={styles.row}>
      <View style={styles.subject}>
        <EdgePressable accessibilityLabel="Abrir momento" clicks style={styles.thumbnail} onPress={open}>
          <CachedImage
            source={{ uri: apiUrl(moment.url) }}
            accessible={false}
            style={StyleSheet.absoluteFill}
          />
        </EdgePressable>
        <View style={styles.texts}>
          <Text style={styles.mode}>
            {momentModeLabel(moment.mode)}
            {isOfThisMatch && ' · esta partida'}
          </Text>
          <Text style={styles.times}>
            {dayAndTime.format(Date.parse(moment.createdAt))} ·{' '}
            {momentExpiryLabel(moment.expiresAt).replaceAll(' ', '\u00a0')}
          </Text>
        </View>
      </View>
      <View style={styles.actions}>
        {isPicking ? (
          <RowAction title="Escolher" icon={Check} color={ACTION_COLOR} onPress={open} />
        ) : (
          <>
            <RowAction title="Compartilhar" icon={Share2} color={ACTION_COLOR} onPress={open} />
            <RowAction
              title={isArmed ? 'Confirmar exclusão' : 'Apagar'}
              icon={Trash2}
              color={isArmed ? colors.error : dark.textSecond}
              disabled={sheet.isBusy}
              onPress={() => sheet.remove(moment)}
              style={tapGuard}
            />
          </>
        )}
      </View>
    </View>
  );
}

interface MomentsListViewProps {
  sheet: MomentsSheetState;
  isPicking: boolean;
  focusGameId?: string;
  onClose: () => void;
}

export function MomentsListView({ sheet, isPicking, focusGameId, onClose }: MomentsListViewProps) {
  const { moments, status, notice, trouble } = sheet;
  const days = moments.data?.ttlDays ?? status?.ttlDays ?? USUAL_DAYS;
  return (
    <MomentsCard title="Meus momentos" foot={<Button variant="quiet" title="Fechar" onPress={onClose} />}>
      <Text style={styles.about}>
        Ficam salvos na sua conta por {days} dias e depois são apagados. Depois de enviar, o momento continua
        aqui até expirar.
      </Text>
      <Text style={styles.count}>
        {moments.data && `${moments.data.moments.length} de ${moments.data.maxDrafts} salvos.`}
      </Text>
      <View accessibilityLiveRegion="polite">
        {notice ? <Text style={styles.notice}>{notice}</Text> : null}
        {trouble ? <Text style={styles.trouble}>{trouble}</Text> : null}
      </View>
      <View style={[styles.list, !moments.data && styles.coming]}>
        <LoadState
          of={moments}
          failureText={momentErrorMessage(moments.failure, 'Não foi possível carregar seus momentos.')}
        >
          {(list) =>
            list.moments.length === 0 ? (
              <StateCard
                drawing={<StateIcon icon={Camera} label="Momentos" />}
                style={styles.empty}
                text={`Nenhum momento salvo. ${HOW_TO_SAVE}`}
              />
            ) : (
              momentsOfMatchFirst(list.moments, focusGameId).map((moment) => (
                <MomentRow
                  key={moment.id}
                  moment={moment}
                  isOfThisMatch={moment.gameId === focusGameId}
                  isPicking={isPicking}
                  sheet={sheet}
                />
              ))
            )
          }
        </LoadState>
      </View>
    </MomentsCard>
  );
}

const ACTION_COLOR = '#6BE795';

const styles = StyleSheet.create({
  about: { color: dark.textSecond, ...typeset.hint, marginTop: 5 },
  // Keeps its line until it is known.
  count: {
    minHeight: typeset.hint.lineHeight,
    color: colors.textPrimary,
    ...typeset.hint,
    fontWeight: '700',
    marginTop: 8,
  },
  notice: { color: ACTION_COLOR, ...typeset.row, fontWeight: '600', marginTop: 8 },
  trouble: { color: colors.error, ...typeset.row, marginTop: 8 },
  list: { marginTop: 4 },
  // Two of them: the button below does not move.
  coming: { minHeight: 234, justifyContent: 'center' },
  empty: { marginTop: 8 },
  row: { paddingTop: 12, borderTopWidth: 1, borderTopColor: dark.divider },
  subject: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  thumbnail: { width: 96, height: 64, borderRadius: 8, overflow: 'hidden', backgroundColor: '#0A2A1A' },
  texts: { flex: 1, minWidth: 0 },
  mode: { color: colors.textPrimary, ...typeset.row, fontWeight: '700' },
  times: { color: '#A9BDB1', ...typeset.small, fontVariant: ['tabular-nums'] },
  actions: { flexDirection: 'row', justifyContent: 'space-between' },
  action: { minHeight: 40, flexDirection: 'row', alignItems: 'center', gap: 6 },
  actionText: { ...typeset.hint, fontWeight: '600' },
});
