import { Image, StyleSheet, View } from 'react-native';
import { useFocusedRoute } from '../../frame/useFocusedRoute';
import { openRoute } from '../../navigation/navigationRef';
import { routesWith } from '../../navigation/routeFacts';
import { equipCosmetic } from '../../services/cosmeticsApi';
import { Button } from '../../theme/Button';
import { READ_ALOUD } from '../../theme/LiveText';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useIsLowWindow } from '../../theme/useIsLowWindow';
import { VIP_MENU_ENABLED } from '../../utils/vipMenu';
import type { TournamentPrizeNotice } from './prizeNotice';
import { Gift } from '../parts/drawings';
import { FloatingBar } from '../parts/FloatingBar';
import { useTournamentPrizeNotice } from './useTournamentPrizeNotice';

const TITLES: Partial<Record<string, string>> = {
  TOURNAMENT_VIP_AWARD: 'VIP de torneio',
  TOURNAMENT_COSMETIC_AWARD: 'Cosmético de torneio',
  TICKET_CANCELLED: 'Torneio cancelado',
};

interface Action {
  title: string;
  isMain?: boolean;
  run: () => void | Promise<unknown>;
}

const openCollection = () => void openRoute('ShopCollection', { pane: 'collection' });

/** What the notice leads to. All of it closes the notice. */
function actionsOf({ cosmeticId, isWearable, kind }: TournamentPrizeNotice): Action[] {
  if (kind === 'TOURNAMENT_VIP_AWARD')
    return [{ title: 'Ver meu VIP', isMain: true, run: () => void openRoute('Vip') }];
  if (kind !== 'TOURNAMENT_COSMETIC_AWARD') return [];
  const see = { title: 'Ver em Coleções', run: openCollection };
  if (!cosmeticId || !isWearable) return [{ ...see, isMain: true }];
  const wear = () =>
    equipCosmetic(cosmeticId)
      .catch(() => undefined)
      .then(openCollection);
  return [{ title: 'Ativar agora', isMain: true, run: wear }, see];
}

function PrizeCard({ notice, onClose }: { notice: TournamentPrizeNotice; onClose: () => void }) {
  const actions = actionsOf(notice);
  return (
    <FloatingBar layer="tournamentPrize" above={useIsLowWindow() ? 59 : 88} style={styles.card}>
      <View style={styles.subject}>
        {notice.kind === 'TOURNAMENT_COSMETIC_AWARD' ? (
          <Gift size={36} />
        ) : (
          <Image
            source={require('../../../assets/images/trofeu.png')}
            accessible={false}
            style={styles.trophy}
          />
        )}
        <View style={styles.texts}>
          <Text accessibilityRole="header" style={styles.title}>
            {TITLES[notice.kind] ?? 'Prêmio de torneio'}
          </Text>
          <Text {...READ_ALOUD} numberOfLines={4} style={styles.message}>
            {notice.message}
          </Text>
        </View>
      </View>
      {actions.length > 0 && (
        <View style={styles.actions}>
          {actions.map(({ title, isMain, run }) => (
            <Button
              key={title}
              title={title}
              variant={isMain ? 'play' : 'quiet'}
              style={styles.button}
              textStyle={styles.label}
              onPress={() => {
                onClose();
                void run();
              }}
            />
          ))}
        </View>
      )}
      <View style={styles.actions}>
        <Button
          title="Fechar"
          variant="quiet"
          style={styles.button}
          textStyle={styles.label}
          onPress={onClose}
        />
      </View>
    </FloatingBar>
  );
}

/** Tells the player what they have won in tournaments, one prize at a time. */
export function TournamentPrizeInboxBar() {
  const { notice, close } = useTournamentPrizeNotice();
  const route = useFocusedRoute();
  if (!notice || routesWith('noPrize').includes(route?.name)) return null;
  if (notice.kind === 'TOURNAMENT_VIP_AWARD' && !VIP_MENU_ENABLED) return null;
  return <PrizeCard notice={notice} onClose={close} />;
}

const styles = StyleSheet.create({
  card: { padding: 14 },
  subject: { flexDirection: 'row', gap: 12 },
  trophy: { width: 38, height: 38 },
  texts: { flex: 1 },
  title: { ...typeset.label, fontWeight: '800', color: dark.text },
  message: { ...typeset.row, marginTop: 2, color: dark.textQuiet },
  actions: { flexDirection: 'row', gap: 8, marginTop: 12 },
  button: { flex: 1, height: 40, paddingVertical: 0, paddingHorizontal: 8 },
  label: typeset.row,
});
