import IdCard from 'lucide-react-native/icons/id-card';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAuthStore } from '../../store/auth.store';
import { toast } from '../../store/toast.store';
import { Badge } from '../../theme/Badge';
import { DialogCard } from '../../theme/dialogs/DialogCard';
import { FactsList, type Fact } from '../../theme/FactsList';
import { FormField } from '../../theme/fields/FormField';
import { SegmentedTiles } from '../../theme/fields/SegmentedTiles';
import { IconUser } from '../../theme/icons';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { formatBrl } from '../../utils/formatBrl';
import { tournamentHasCosmeticPrize } from '../model/prizeDisplay';
import type { ReferralProps } from '../list/cardProps';
import { TournamentCosmeticPrizesBlock } from '../parts/TournamentCosmeticPrizesBlock';
import { TournamentConfirmBonusNote } from '../parts/TournamentPrizeNotes';
import { TournamentReferralVipPanel } from '../list/TournamentReferralVipPanel';
import type { TournamentRecord } from '../../store/tournamentRecord';
import { EntryTile } from './EntryTile';

const CPF_LENGTH = 11;

interface InPersonTicketFormProps {
  tournament: TournamentRecord;
  houseEdgePercent: number;
  friends: ReferralProps;
  isBusy: boolean;
  onBuy: (name: string, cpf: string) => void;
  onClose: () => void;
}

const checkinText = (time: string): string =>
  new Date(time).toLocaleString('pt-BR', {
    day: '2-digit',
    month: '2-digit',
    hour: '2-digit',
    minute: '2-digit',
  });

const placeFacts = ({ address, checkin_time }: TournamentRecord): Fact[] => [
  ...(address ? [{ label: 'Local', value: address, valueStyle: styles.address }] : []),
  ...(checkin_time ? [{ label: 'Check-in', value: checkinText(checkin_time) }] : []),
];

/** Who comes to a tournament in person. */
export function InPersonTicketForm({
  tournament,
  houseEdgePercent,
  friends,
  isBusy,
  onBuy,
  onClose,
}: InPersonTicketFormProps) {
  const accountName = useAuthStore(({ user }) => user?.name ?? '');
  const [source, setSource] = useState<'account' | 'typed'>(accountName ? 'account' : 'typed');
  const [typedName, setTypedName] = useState('');
  const [cpf, setCpf] = useState('');
  const name = source === 'account' ? accountName : typedName;
  const facts = placeFacts(tournament);

  const buy = () => {
    if (!name.trim()) toast.error('Informe seu nome completo');
    else if (cpf.length !== CPF_LENGTH) toast.error('CPF inválido (11 dígitos)');
    else onBuy(name.trim(), cpf);
  };

  return (
    <DialogCard
      badge={<Badge text="PRESENCIAL" color="#FFD9D4" />}
      title={tournament.name}
      main={{ title: isBusy ? 'Enviando...' : 'Comprar Ingresso', busy: isBusy, onPress: buy }}
      second={{ title: 'Cancelar', disabled: isBusy, onPress: onClose }}
    >
      <View style={styles.parts}>
        <EntryTile
          isLow
          tournament={tournament}
          fee={formatBrl(tournament.entry_fee)}
          houseEdgePercent={houseEdgePercent}
        />
        {facts.length > 0 && <FactsList rowHeight={40} facts={facts} />}
        <TournamentCosmeticPrizesBlock tournament={tournament} />
        {!tournamentHasCosmeticPrize(tournament) && <TournamentConfirmBonusNote tournament={tournament} />}
        <TournamentReferralVipPanel
          minActiveReferrals={tournament.min_active_referrals}
          myActiveReferrals={friends.myActiveReferrals}
          minGamesForActive={friends.referralMinGamesForActive}
          pendingReferrals={friends.referralPendingReferrals}
        />
        <View style={styles.nameRow}>
          <Text style={styles.label}>Nome completo</Text>
          {accountName !== '' && (
            <SegmentedTiles
              size="sm"
              accessibilityLabel="Nome completo"
              options={[
                { value: 'account', label: 'Da conta' },
                { value: 'typed', label: 'Manual' },
              ]}
              value={source}
              onChange={(chosen) => {
                setSource(chosen);
                setTypedName('');
              }}
              style={styles.source}
            />
          )}
        </View>
        <FormField
          icon={IconUser}
          accessibilityLabel="Nome completo"
          placeholder="Como no documento"
          autoCapitalize="words"
          autoCorrect={false}
          editable={source === 'typed' && !isBusy}
          value={name}
          onChangeText={setTypedName}
        />
        <FormField
          icon={IdCard}
          label="CPF"
          placeholder="000.000.000-00"
          inputMode="numeric"
          editable={!isBusy}
          value={cpf}
          onChangeText={(text) => setCpf(text.replace(/\D/g, '').slice(0, CPF_LENGTH))}
        />
      </View>
    </DialogCard>
  );
}

const styles = StyleSheet.create({
  parts: { gap: 8 },
  address: { ...typeset.hint, fontWeight: '600' },
  nameRow: { minHeight: 34, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  source: { width: 148, height: 34 },
  label: { color: dark.textSecond, ...typeset.small, fontWeight: '600' },
});
