import { Pressable, ScrollView, StyleSheet } from 'react-native';
import { toast } from '../../store/toast.store';
import { Button } from '../../theme/Button';
import { BlurModal } from '../../theme/dialogs/BlurModal';
import { DialogBackdrop } from '../../theme/dialogs/DialogBackdrop';
import { DialogCard } from '../../theme/dialogs/DialogCard';
import { EdgedFace } from '../../theme/EdgedFace';
import { SegmentedTiles } from '../../theme/fields/SegmentedTiles';
import { IconTick } from '../../theme/icons';
import { sfx } from '../../theme/sound/sfx';
import { Text } from '../../theme/Text';
import { colors, dark, ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { formatBrl } from '../../utils/formatBrl';
import type { LobbyRoom } from '../lobbyRooms';
import { stakeOf } from '../model/stakes';
import { stakesAmong, type AlertChoice, type AlertMinutes } from './liquidityAlertSettings';
import { sharePlayAvailabilityWhatsApp, stakeLabelForShare } from './sharePlayAvailability';

interface LiquidityAlertEditorProps {
  rooms: readonly LobbyRoom[];
  /** Null while the editor is closed. */
  choice: AlertChoice | null;
  onChange: (choice: AlertChoice) => void;
  isActive: boolean;
  pushActive: boolean;
  isSaving: boolean;
  onSave: (choice: AlertChoice) => void;
  onTurnOff: () => void;
  onClose: () => void;
  /** Of the stakes that are saved. */
  shareLabels: readonly string[];
}

const DURATIONS: readonly { value: `${AlertMinutes}`; label: string }[] = [
  { value: '30', label: '30 min' },
  { value: '60', label: '1 hora' },
  { value: '120', label: '2 horas' },
];

interface StakeChipProps {
  /** Reais; null for a free room. */
  stake: number | null;
  isChosen: boolean;
  onPress: () => void;
}

function StakeChip({ stake, isChosen, onPress }: StakeChipProps) {
  return (
    <Pressable
      accessibilityRole="checkbox"
      accessibilityLabel={stakeLabelForShare(stake)}
      aria-checked={isChosen}
      style={[styles.chip, !isChosen && styles.freeChip]}
      onPress={() => {
        sfx.buttonClick();
        onPress();
      }}
    >
      {isChosen && (
        <EdgedFace
          face={{ colors: ivory.chosen, edge: ivory.edge, edgeBelow: 2 }}
          borderRadius={styles.chip.borderRadius}
        />
      )}
      {isChosen && <IconTick size={16} strokeWidth={3} color={ivory.ink} />}
      <Text style={[styles.chipLabel, isChosen && styles.chosenLabel]}>
        {stake === null ? 'Grátis' : formatBrl(stake)}
      </Text>
    </Pressable>
  );
}

function noteFor(isActive: boolean, pushActive: boolean): string {
  if (pushActive) return 'Você não entra na fila — só recebe aviso quando alguém tocar JOGAR.';
  return isActive
    ? 'Sem notificações ativas, não podemos avisar fora do app.'
    : 'Ative as notificações neste aparelho para receber avisos de mesa aberta.';
}

const share = (labels: readonly string[]) =>
  void sharePlayAvailabilityWhatsApp(labels).catch(() =>
    toast.warning('Não foi possível abrir o compartilhamento.'),
  );

/** The stakes that interest the player, and for how long. */
export function LiquidityAlertEditor(editor: LiquidityAlertEditorProps) {
  const { rooms, choice, onChange, isActive, pushActive, isSaving, onClose } = editor;

  const toggle = ({ stakes, minutes }: AlertChoice, stake: number) =>
    onChange({
      minutes,
      stakes: stakes.includes(stake) ? stakes.filter((other) => other !== stake) : [...stakes, stake],
    });

  const save = ({ stakes, minutes }: AlertChoice) => {
    const wanted = stakesAmong(rooms, stakes);
    if (wanted.length > 0) editor.onSave({ stakes: wanted, minutes });
    else toast.warning('Escolha ao menos uma mesa.');
  };

  return (
    <BlurModal visible={choice !== null}>
      {choice && (
        <DialogCard
          title="Me avise quando alguém quiser jogar"
          main={{
            title: isActive ? 'Salvar alterações' : 'Ativar avisos',
            accessibilityLabel: isActive ? 'SALVAR ALTERAÇÕES' : 'ATIVAR AVISOS',
            loading: isSaving,
            onPress: () => save(choice),
          }}
          second={
            isActive
              ? {
                  title: 'Desativar',
                  accessibilityLabel: 'DESATIVAR',
                  disabled: isSaving,
                  onPress: editor.onTurnOff,
                }
              : { title: 'Cancelar', onPress: onClose }
          }
        >
          <Text style={styles.question}>Quais mesas te interessam? (somente Individual 2P)</Text>
          <ScrollView style={styles.stakes} contentContainerStyle={styles.chips}>
            {rooms.map((room) => (
              <StakeChip
                key={room.id}
                stake={room.buyIn}
                isChosen={choice.stakes.includes(stakeOf(room))}
                onPress={() => toggle(choice, stakeOf(room))}
              />
            ))}
          </ScrollView>
          <Text style={styles.question}>Por quanto tempo?</Text>
          <SegmentedTiles
            accessibilityLabel="Por quanto tempo?"
            options={DURATIONS}
            value={`${choice.minutes}`}
            onChange={(minutes) => onChange({ ...choice, minutes: Number(minutes) as AlertMinutes })}
          />
          <Text style={[styles.note, isActive && !pushActive && styles.warning]}>
            {noteFor(isActive, pushActive)}
          </Text>
          {isActive && (
            <Button
              title="Compartilhar no WhatsApp"
              variant="quiet"
              onPress={() => share(editor.shareLabels)}
              style={styles.share}
            />
          )}
        </DialogCard>
      )}
      <DialogBackdrop onPress={onClose} />
    </BlurModal>
  );
}

const styles = StyleSheet.create({
  question: { marginBottom: 10, color: dark.textMid, ...typeset.row },
  stakes: { maxHeight: 160, marginBottom: 16 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, paddingBottom: 2 },
  chip: {
    minWidth: 64,
    height: 44,
    flexDirection: 'row',
    gap: 6,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 14,
    borderRadius: 10,
  },
  freeChip: { backgroundColor: '#0B160F', borderWidth: 1, borderColor: 'rgba(255,255,255,0.12)' },
  chipLabel: { color: dark.textQuiet, ...typeset.label, fontWeight: '600' },
  chosenLabel: { color: ivory.ink, fontWeight: '700' },
  note: { marginTop: 14, color: dark.textSecond, ...typeset.hint },
  warning: { color: colors.warning },
  share: { marginTop: 14 },
});
