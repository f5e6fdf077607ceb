import { memo, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { AvatarAppearance } from '../../theme/player/AvatarAppearance';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import type { BracketPlayer } from '../bracket/tournamentBracket';
import { SectionHeading } from '../parts/SectionHeading';

const MOST_HIGH = 190;
/** There may be hundreds: more come when the player scrolls to them. */
const CHIPS_AT_ONCE = 24;

interface PlayerChipProps extends Pick<BracketPlayer, 'name' | 'avatar'> {
  isOwn: boolean;
}

const PlayerChip = memo(({ name, avatar, isOwn }: PlayerChipProps) => (
  <View style={[styles.chip, isOwn && styles.ownChip]}>
    <AvatarAppearance size={28} composedUrl={avatar} accessibilityLabel={`Avatar de ${name}`} />
    <Text numberOfLines={2} style={[styles.name, isOwn && styles.ownName]}>
      {isOwn ? `${name} (Você)` : name}
    </Text>
  </View>
));

interface WaitingPlayersProps {
  players: readonly BracketPlayer[];
  playerId: string | undefined;
}

export const EnrolledPlayers = memo(({ players, playerId }: WaitingPlayersProps) => {
  const [most, setMost] = useState(CHIPS_AT_ONCE);
  if (players.length === 0) return null;
  return (
    <View>
      <SectionHeading title="JOGADORES INSCRITOS" aside={String(players.length)} />
      <ScrollView
        nestedScrollEnabled
        style={styles.grid}
        contentContainerStyle={styles.chips}
        scrollEventThrottle={100}
        onScroll={({ nativeEvent: { contentOffset, contentSize } }) => {
          const left = contentSize.height - contentOffset.y;
          if (left < 3 * MOST_HIGH && most < players.length) setMost(most + CHIPS_AT_ONCE);
        }}
      >
        {players.slice(0, most).map(({ userId, name, avatar }) => (
          <PlayerChip key={userId} name={name} avatar={avatar} isOwn={userId === playerId} />
        ))}
      </ScrollView>
    </View>
  );
});

const styles = StyleSheet.create({
  grid: { maxHeight: MOST_HIGH },
  chips: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 8 },
  chip: {
    width: '48.8%',
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 8,
    borderRadius: 10,
    borderWidth: 1,
    borderColor: dark.border,
    backgroundColor: dark.card,
  },
  ownChip: { borderColor: dark.greenBright, backgroundColor: '#10281A' },
  name: { flex: 1, minWidth: 0, color: dark.text, ...typeset.hint, fontWeight: '600' },
  ownName: { color: '#86EFAC' },
});
