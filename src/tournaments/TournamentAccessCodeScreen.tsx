import { useNavigation, useRoute, type RouteProp } from '@react-navigation/native';
import KeyRound from 'lucide-react-native/icons/key-round';
import Store from 'lucide-react-native/icons/store';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSingleRequest } from '../forms/useSingleRequest';
import { replaceByRoute } from '../navigation/navigationRef';
import type { RouteParams } from '../navigation/routes';
import { useServerData } from '../services/useServerData';
import { useAuthStore } from '../store/auth.store';
import { toast } from '../store/toast.store';
import { useTournamentCatalogStore } from '../store/tournamentCatalog.store';
import { readTournamentCatalog, type TournamentRecord } from '../store/tournamentRecord';
import { Button } from '../theme/Button';
import { useLastShown } from '../theme/dialogs/useLastShown';
import { FormField } from '../theme/fields/FormField';
import { Icon } from '../theme/icons';
import { IvoryTile } from '../theme/IvoryTile';
import { LoadState } from '../theme/LoadState';
import { ScrollPage } from '../theme/ScrollPage';
import { StateCard } from '../theme/StateCard';
import { GrowingTexts, Text } from '../theme/Text';
import { dark, ivory } from '../theme/tokens';
import { typeset } from '../theme/typeset';
import { formatBrl, formatPrice } from '../utils/formatBrl';
import { codeRefusalText } from './enrolment/codeRefusalText';
import { enrol } from './enrolment/enrol';
import { ACCESS_CODE_HINT } from './list/accessTexts';
import { LyingGroove } from './parts/LyingGroove';

interface InvitationProps {
  name: string;
  partnerName?: string;
  fee: number;
}

const Invitation = ({ name, partnerName, fee }: InvitationProps) => (
  <IvoryTile edgeRight={1} edgeBelow={3} style={styles.invitation}>
    <View style={styles.inviter}>
      <Text accessibilityRole="header" style={styles.name}>
        {name}
      </Text>
      {partnerName && (
        <View style={styles.partner}>
          <Icon icon={Store} size={16} strokeWidth={2.2} color={ivory.label} />
          <Text style={styles.partnerName}>{partnerName}</Text>
        </View>
      )}
    </View>
    <LyingGroove />
    <View accessible style={styles.feeRow}>
      <Text style={styles.partnerName}>Inscrição</Text>
      <Text style={styles.fee}>{formatPrice(fee)}</Text>
    </View>
  </IvoryTile>
);

/** From the list of tournaments, which an address finds empty. It stays when the list has let go of it. */
function useListed(tournamentId: string) {
  const isIt = ({ id }: TournamentRecord) => id === tournamentId;
  const known = useLastShown(useTournamentCatalogStore(({ tournaments }) => tournaments.find(isIt) ?? null));
  const list = useServerData(known ? null : '/game/tournaments', readTournamentCatalog, {
    tellsOwnErrors: true,
  });
  return { list, tournament: known ?? list.data?.tournaments.find(isIt) };
}

function CodeForm({ tournament }: { tournament: TournamentRecord }) {
  const navigation = useNavigation();
  const balance = useAuthStore(({ user }) => Number(user?.wallet?.real_balance) || 0);
  const [code, setCode] = useState('');
  const { isBusy, run } = useSingleRequest({ endsElsewhere: true });
  const { entry_fee: fee, name, partner_name: partnerName } = tournament;

  const enter = () => {
    const accessCode = code.trim();
    if (!accessCode) return toast.error('Digite o código do torneio');
    void run(
      async () => {
        const room = await enrol(tournament, accessCode);
        navigation.dispatch(replaceByRoute('TournamentWaiting', room));
      },
      (failure) => {
        const text = codeRefusalText(failure);
        if (text) toast.error(text);
      },
    );
  };

  return (
    <GrowingTexts value>
      <View style={styles.page}>
        <Invitation name={name} partnerName={partnerName} fee={fee} />
        {fee > 0 && (
          <Text style={styles.balance}>
            Saldo disponível: <Text style={styles.amount}>{formatBrl(balance)}</Text>. Bônus não pode ser
            usado em torneios.
          </Text>
        )}
        <Text style={styles.hint}>{ACCESS_CODE_HINT}</Text>
        <FormField
          icon={KeyRound}
          placeholder="Código de acesso"
          autoCapitalize="none"
          autoCorrect={false}
          returnKeyType="go"
          value={code}
          onChangeText={setCode}
          onSubmitEditing={enter}
        />
        <Button
          title={fee > 0 ? `Entrar por ${formatBrl(fee)}` : 'Entrar'}
          loading={isBusy}
          style={styles.button}
          textStyle={styles.buttonText}
          onPress={enter}
        />
      </View>
    </GrowingTexts>
  );
}

/** Some tournaments are for those who know the word. */
export function TournamentAccessCodeScreen() {
  const { params } = useRoute<RouteProp<RouteParams, 'TournamentAccessCode'>>();
  const { list, tournament } = useListed(params.tournamentId);
  return (
    <ScrollPage title="Digite o código do torneio" gap={0}>
      {tournament ? (
        <CodeForm tournament={tournament} />
      ) : (
        <LoadState of={list} failureText="Não foi possível carregar o torneio.">
          {() => <StateCard text="Torneio não encontrado." />}
        </LoadState>
      )}
    </ScrollPage>
  );
}

const styles = StyleSheet.create({
  page: { paddingTop: 4, paddingHorizontal: 12 },
  invitation: { marginBottom: 3, borderRadius: 14 },
  inviter: { gap: 3, paddingTop: 18, paddingHorizontal: 18, paddingBottom: 16 },
  name: { color: ivory.ink, ...typeset.title, letterSpacing: -0.2 },
  partner: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  partnerName: { flexShrink: 1, color: ivory.label, ...typeset.row, fontWeight: '600' },
  feeRow: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingTop: 13,
    paddingHorizontal: 18,
    paddingBottom: 14,
  },
  fee: { color: ivory.ink, ...typeset.page, letterSpacing: -0.5, fontVariant: ['tabular-nums'] },
  balance: { marginTop: 14, color: dark.textQuiet, ...typeset.hint },
  amount: { fontWeight: '700' },
  hint: { marginTop: 28, marginBottom: 10, color: dark.text, ...typeset.text },
  button: { minHeight: 54, marginTop: 16 },
  buttonText: typeset.money,
});
