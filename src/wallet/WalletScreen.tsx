import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSingleRequest } from '../forms/useSingleRequest';
import { useBottomNavStore } from '../frame/bottomNav.store';
import { LobbyPage } from '../frame/LobbyPage';
import { openRoute } from '../navigation/navigationRef';
import { MonthlyLossBudgetSettings } from '../protection/MonthlyLossBudgetSettings';
import { OTA_GUARD } from '../store/otaGuard.store';
import { useOtaBlock } from '../store/useOtaBlock';
import { useCloseOnLeave } from '../theme/dialogs/useCloseOnLeave';
import { IconBan } from '../theme/icons';
import { Notice } from '../theme/Notice';
import { Text } from '../theme/Text';
import { colors, dark } from '../theme/tokens';
import { typeset } from '../theme/typeset';
import { missingVerification, withdrawGate } from './withdrawal/withdrawStatus';
import { notifyUser, type WalletNotice } from './parts/notifyUser';
import { BalanceTile } from './balance/BalanceTile';
import { PhoneOffer } from './parts/PhoneOffer';
import { PixDepositModal } from './deposit/PixDepositModal';
import { RolloverBanner } from './balance/RolloverBanner';
import { RolloverModal } from './balance/RolloverModal';
import { VerificationCard } from './balance/VerificationCard';
import { WalletActions } from './balance/WalletActions';
import { WalletHistory } from './history/WalletHistory';
import { offerClosure } from './withdrawal/offerClosure';
import { WithdrawModal } from './withdrawal/WithdrawModal';
import { usePixDeposit } from './deposit/usePixDeposit';
import { useWallet } from './balance/useWallet';
import { useWithdrawal } from './withdrawal/useWithdrawal';

const NO_CONNECTION: WalletNotice = {
  title: 'Sem conexão',
  message: 'Seu saldo está seguro. Verifique sua internet e tente de novo.',
};

/** The player's money: what there is, how it comes and goes, and what has moved. */
export function WalletScreen() {
  const wallet = useWallet();
  const { history, pixKey, realBalance, rolloverRemaining, status, user } = wallet;
  const deposit = usePixDeposit({ history: history.data, onMoved: () => void wallet.follow() });
  const withdrawal = useWithdrawal({
    status,
    pixKey,
    balance: realBalance ?? 0,
    history: history.data,
    onMoved: wallet.follow,
    onAttemptsLeft: wallet.setAttemptsLeft,
  });
  const balanceSearch = useSingleRequest();
  const [showsRollover, setShowsRollover] = useState(false);
  const closeRollover = () => setShowsRollover(false);
  useCloseOnLeave(closeRollover);
  useOtaBlock(
    OTA_GUARD.walletMoney,
    deposit.isOpen || deposit.isBusy || withdrawal.isOpen || withdrawal.form.isBusy,
  );
  useFocusEffect(useCallback(() => useBottomNavStore.getState().setContextTab('carteira'), []));
  const isExcluded = user?.self_exclusion_restricted === true;
  const verification = missingVerification(status, user);

  const withdrawFrom = (balance: number) => {
    const gate = withdrawGate(status, balance);
    if (!gate) withdrawal.open();
    else if ('route' in gate) openRoute(gate.route);
    else if (isExcluded && gate.isLeftover) offerClosure();
    else notifyUser(gate.notice);
  };

  const findBalance = async () => {
    const balance = await wallet.findBalance();
    if (balance === null) notifyUser(NO_CONNECTION);
    else withdrawFrom(balance);
  };

  return (
    <>
      <LobbyPage
        onExit={() => openRoute('Main')}
        style={styles.column}
        endInset={20}
        refresh={{ isRefreshing: history.isRefreshing, refresh: wallet.refresh }}
      >
        <Text accessibilityRole="header" style={styles.title}>
          Carteira
        </Text>
        <Text style={styles.subtitle}>
          {isExcluded
            ? 'Gerencie seu saldo e saques com segurança.'
            : 'Gerencie seu saldo, faça depósitos e saques com segurança.'}
        </Text>
        {isExcluded && user.self_exclusion_message ? (
          <Notice danger icon={IconBan} style={styles.exclusion}>
            <Text style={styles.exclusionText}>{user.self_exclusion_message}</Text>
          </Notice>
        ) : null}
        <View style={styles.blocks}>
          <BalanceTile balance={realBalance} isExcluded={isExcluded} />
          {!isExcluded && <MonthlyLossBudgetSettings />}
          {rolloverRemaining > 0 && (
            <RolloverBanner remaining={rolloverRemaining} onPress={() => setShowsRollover(true)} />
          )}
        </View>
        <PhoneOffer />
        <WalletActions
          isVerified={!verification}
          onDeposit={isExcluded ? undefined : deposit.open}
          isFindingBalance={balanceSearch.isBusy}
          onWithdraw={() =>
            realBalance === null ? void balanceSearch.run(findBalance) : withdrawFrom(realBalance)
          }
        />
        {verification && (
          <VerificationCard
            documents={verification.documents}
            reviewNotes={verification.reviewNotes}
            onOpen={() => openRoute('KYC')}
          />
        )}
        <View style={styles.history}>
          <WalletHistory history={history} onOpenDeposit={deposit.open} />
        </View>
      </LobbyPage>
      <PixDepositModal deposit={deposit} />
      <WithdrawModal withdrawal={withdrawal} />
      <RolloverModal visible={showsRollover} remaining={rolloverRemaining} onClose={closeRollover} />
    </>
  );
}

const styles = StyleSheet.create({
  column: { paddingTop: 16, paddingHorizontal: 12 },
  title: { color: colors.textPrimary, ...typeset.page },
  subtitle: { maxWidth: 304, marginTop: 2, color: dark.textSecond, ...typeset.row },
  exclusion: { alignItems: 'flex-start', marginTop: 14 },
  exclusionText: { color: '#FBE3E0', ...typeset.note },
  blocks: { gap: 8, marginTop: 14 },
  history: { marginTop: 11 },
});
