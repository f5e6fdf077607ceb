import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useGameStore } from '../../store/game.store';
import { LiveText } from '../../theme/LiveText';
import { colors } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useGameTable, useReactionsState } from '../session/GameTableProvider';
import { TOMATO_ID, pickReaction } from '../session/reactions/reactions';
import { useTableLayout } from '../view/layout/TableLayoutProvider';
import { QuickReactionBar } from './QuickReactionBar';

/** What the viewer can say and throw. A new state of the table is no reason to draw it anew. */
export const ReactionCorner = memo(function ReactionCorner() {
  const table = useGameTable();
  const { isPortrait } = useTableLayout();
  const [isOpen, setIsOpen] = useState(false);
  const isPlaying = useGameStore(({ currentGame }) => currentGame?.status === 'playing');
  const cooldownUntil = useReactionsState((reactions) => reactions.cooldownUntil);
  const isAiming = useReactionsState((reactions) => reactions.isAiming);
  const ownReactions = useReactionsState((reactions) => reactions.ownReactions);
  const tomatoCount = useReactionsState((reactions) => reactions.tomatoCount);
  const tomatoes = isPlaying && tomatoCount > 0 ? [{ id: TOMATO_ID, label: '🍅', count: tomatoCount }] : [];

  const toggle = () => {
    table.reactions.state.setState({ isAiming: false });
    if (!isAiming || !isPortrait) setIsOpen(!isOpen);
  };

  return (
    <View>
      <QuickReactionBar
        open={isOpen}
        onToggle={toggle}
        onPick={(id) => void pickReaction(table, id)}
        onClose={() => setIsOpen(false)}
        cooldownUntil={cooldownUntil}
        extra={[...ownReactions, ...tomatoes]}
      />
      <View style={[styles.hint, !isAiming && styles.unseen]}>
        <LiveText
          text={isAiming ? 'Toque em um avatar. Toque em 💬 para cancelar.' : null}
          style={styles.hintText}
        />
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  hint: {
    position: 'absolute',
    right: 0,
    bottom: 58,
    width: 190,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: 'rgba(255,236,190,0.18)',
    backgroundColor: '#0C1812',
    pointerEvents: 'none',
  },
  unseen: { opacity: 0 },
  hintText: { color: colors.textPrimary, ...typeset.small, fontWeight: '600' },
});
