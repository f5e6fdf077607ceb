import { StyleSheet, View } from 'react-native';
import { openRoute } from '../../navigation/navigationRef';
import { useAuthStore } from '../../store/auth.store';
import { DialogCard } from '../../theme/dialogs/DialogCard';
import { useLastShown } from '../../theme/dialogs/useLastShown';
import { FactsList, type Fact } from '../../theme/FactsList';
import { typeset } from '../../theme/typeset';
import { formatBrl, formatPrice } from '../../utils/formatBrl';
import { tournamentHasCosmeticPrize } from '../model/prizeDisplay';
import type { ReferralProps } from '../list/cardProps';
import { TournamentCosmeticPrizesBlock } from '../parts/TournamentCosmeticPrizesBlock';
import { TournamentConfirmBonusNote, TournamentFreeClubCoinsNote } from '../parts/TournamentPrizeNotes';
import { TournamentReferralVipPanel } from '../list/TournamentReferralVipPanel';
import type { TournamentRecord } from '../../store/tournamentRecord';
import { EntryTile } from './EntryTile';

interface EnrolmentConfirmationProps {
  tournament: TournamentRecord;
  houseEdgePercent: number;
  friends: ReferralProps;
  isBusy: boolean;
  onConfirm: () => void;
  onClose: () => void;
}

const asCents = (amount: number) => Math.round(amount * 100);

function balanceFacts(balance: number, fee: number): Fact[] {
  const restCents = asCents(balance) - asCents(fee);
  const rest = formatBrl(Math.abs(restCents) / 100);
  return [
    { label: 'Saldo atual', value: formatBrl(balance), valueStyle: styles.balance },
    restCents < 0
      ? { label: `Saldo insuficiente — faltam ${rest} para entrar.`, labelStyle: styles.short }
      : { label: 'Saldo após entrar', value: rest, valueStyle: styles.after },
    { label: 'Bônus não pode ser usado em torneios' },
  ];
}

/** Whether the player means it. Only real money counts here. */
export function EnrolmentConfirmation({
  tournament,
  houseEdgePercent,
  friends,
  isBusy,
  onConfirm,
  onClose,
}: EnrolmentConfirmationProps) {
  const wallet = useAuthStore(({ user }) => user?.wallet ?? null);
  // The fee is gone before the dialog is.
  const balance = Number(useLastShown(isBusy ? null : wallet)?.real_balance) || 0;
  const { entry_fee: fee, min_active_referrals, name } = tournament;
  const isShort = asCents(fee) > asCents(balance);
  const deposit = () => {
    onClose();
    openRoute('Wallet');
  };
  return (
    <DialogCard
      title={name}
      main={
        isShort
          ? { title: 'Depositar', onPress: deposit }
          : { title: isBusy ? 'Confirmando...' : 'Confirmar', busy: isBusy, onPress: onConfirm }
      }
      second={{ title: 'Cancelar', disabled: isBusy, onPress: onClose }}
    >
      <View style={styles.parts}>
        <EntryTile tournament={tournament} fee={formatPrice(fee)} houseEdgePercent={houseEdgePercent} />
        <FactsList rowHeight={44} facts={balanceFacts(balance, fee)} />
        {fee <= 0 && <TournamentFreeClubCoinsNote />}
        <TournamentReferralVipPanel
          minActiveReferrals={min_active_referrals}
          myActiveReferrals={friends.myActiveReferrals}
          minGamesForActive={friends.referralMinGamesForActive}
          pendingReferrals={friends.referralPendingReferrals}
        />
        <TournamentCosmeticPrizesBlock tournament={tournament} />
        {!tournamentHasCosmeticPrize(tournament) && <TournamentConfirmBonusNote tournament={tournament} />}
      </View>
    </DialogCard>
  );
}

const styles = StyleSheet.create({
  parts: { gap: 8 },
  balance: { fontWeight: '600' },
  after: { color: '#4ADE80' },
  short: { color: '#FCA5A5', ...typeset.row, fontWeight: '600' },
});
