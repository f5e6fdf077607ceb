import { memo, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../../theme/Button';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { liveTablesInOrder, sitsAt, type TournamentLiveData } from '../spectate/liveTables';
import { SectionHeading } from '../parts/SectionHeading';
import { TableCard } from '../spectate/TableCard';
import { counted } from '../../utils/counted';

/** A first round can have hundreds, and the way out lies below them. */
const TABLES_AT_ONCE = 16;

interface TournamentLiveTablesProps {
  view: TournamentLiveData | null;
  myUserId: string | undefined;
  onWatch: (gameId: string) => void;
}

/** The tables of the round: first those that can be followed now. */
export const TournamentLiveTables = memo(({ view, myUserId, onWatch }: TournamentLiveTablesProps) => {
  const tables = useMemo(() => liveTablesInOrder(view?.tables ?? []), [view]);
  const [most, setMost] = useState(TABLES_AT_ONCE);
  if (tables.length === 0) return null;
  const count = (status: string) => tables.filter((entry) => entry.status === status).length;
  const canWatch = tables.some(({ table }) => table.spectatable && !sitsAt(table, myUserId));
  return (
    <View>
      <SectionHeading
        title="MESAS DA RODADA"
        aside={`${count('live')} ao vivo · ${counted(count('finished'), 'encerrada', 'encerradas')}`}
      />
      {canWatch && (
        <Text style={styles.hint}>
          Toque em Assistir para ver uma partida em modo espectador. Você volta para cá quando quiser.
        </Text>
      )}
      <View style={styles.tables}>
        {tables.slice(0, most).map(({ table, number }) => (
          <TableCard
            key={table.gameId}
            table={table}
            number={number}
            isOwn={sitsAt(table, myUserId)}
            onWatch={onWatch}
          />
        ))}
        {tables.length > most && (
          <Button
            title="Ver mais mesas"
            variant="quiet"
            onPress={() => setMost((known) => known + TABLES_AT_ONCE)}
          />
        )}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  hint: { marginBottom: 9, paddingLeft: 2, color: dark.textSecond, ...typeset.hint },
  tables: { gap: 8 },
});
