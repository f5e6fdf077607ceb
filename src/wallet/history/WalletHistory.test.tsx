import { act, fireEvent, screen } from '@testing-library/react-native';
import { openScreen } from '../../../tests/helpers/openScreen';
import type { ServerData } from '../../services/useServerData';
import { NEW_CHARGE } from '../deposit/pixDeposit';
import { useRunningDeposit } from '../deposit/runningDeposit';
import { readTransactions, type WalletTransaction } from './walletHistory';
import { WalletHistory } from './WalletHistory';

jest.mock('../../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));

test('only a pending deposit whose code the app has leads to it', async () => {
  const data = readTransactions({
    transactions: [{ id: 'one', type: 'DEPOSIT', status: 'PENDING', amount: 20 }],
  });
  const history = { data, failure: null } as ServerData<WalletTransaction[]>;
  const onOpenDeposit = jest.fn();
  await openScreen('Wallet', () => <WalletHistory history={history} onOpenDeposit={onOpenDeposit} />);
  screen.getByText('Pendente');
  expect(screen.queryByText(/Ver\scódigo/)).toBeNull();

  const charge = { id: 'one', code: 'pix', amount: 20, expiresAt: null, state: NEW_CHARGE, isUnsure: false };
  act(() => useRunningDeposit.setState(charge, true));
  fireEvent.press(screen.getByText(/Ver\scódigo/));
  expect(onOpenDeposit).toHaveBeenCalledTimes(1);
});
