import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { returnToExistingMain } from '../../navigation/returnToExistingMain';
import { httpStatus } from '../../services/apiErrors';
import type { ServerData } from '../../services/useServerData';
import { Button } from '../../theme/Button';
import { desktopColumn } from '../../theme/layout';
import { LoadState } from '../../theme/LoadState';
import { useIsLowWindow } from '../../theme/useIsLowWindow';

interface TournamentPlaceProps<Data> {
  of: ServerData<Data>;
  failureText: string;
  /** Why there is nothing to show although the service has answered. */
  children?: (data: Data) => ReactNode;
}

/** Takes the place of a tournament's screen that an address has opened, until the service has told what it shows. */
export const TournamentPlace = <Data,>({
  of,
  failureText,
  children = () => null,
}: TournamentPlaceProps<Data>) => (
  <View style={[desktopColumn, styles.column]}>
    <View style={useIsLowWindow() ? styles.aboveLying : styles.above} />
    <View>
      <LoadState
        of={of}
        failureText={httpStatus(of.failure) === 404 ? 'Torneio não encontrado.' : failureText}
      >
        {children}
      </LoadState>
    </View>
    {(of.data !== null || of.failure !== null) && (
      <Button
        variant="quiet"
        title="Ver torneios"
        onPress={() => returnToExistingMain({ tab: 'torneios' })}
      />
    )}
  </View>
);

const styles = StyleSheet.create({
  column: { flex: 1, gap: 16, paddingHorizontal: 24 },
  // Whatever comes begins at the same height.
  above: { height: '30%' },
  aboveLying: { height: 40 },
});
