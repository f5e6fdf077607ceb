import Crown from 'lucide-react-native/icons/crown';
import Pencil from 'lucide-react-native/icons/pencil';
import { StyleSheet, View } from 'react-native';
import { openRoute } from '../../navigation/navigationRef';
import type { UserRecord } from '../../store/userRecord';
import { EdgePressable } from '../../theme/EdgePressable';
import { GearButton } from '../../theme/GearButton';
import { Icon } from '../../theme/icons';
import { VipCapsule } from '../../theme/player/PlayerMarks';
import { ProgressBar } from '../../theme/ProgressBar';
import { Text } from '../../theme/Text';
import { dark, radius } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useIsNarrowWindow } from '../../theme/useIsNarrowWindow';
import type { LeagueRank } from '../../utils/leagueRanks';
import { playerLevelText, XP_PER_LEVEL, xpProgressInLevel } from '../../utils/playerLevel';
import { memberSince } from './memberSince';
import { usePlayerLevel } from '../../store/usePlayerMatchStats';
import { RankedAvatar } from './RankedAvatar';

interface ProfileHeroProps {
  user: Partial<UserRecord>;
  frameRank: LeagueRank | undefined;
  /** Null until it is known. */
  xp: number | null;
  isVip: boolean;
  onSettings: () => void;
}

/** Who the player is. */
export function ProfileHero({ user, frameRank, xp, isVip, onSettings }: ProfileHeroProps) {
  const levelText = playerLevelText(usePlayerLevel(), user);
  const isNarrow = useIsNarrowWindow();
  const { now, pct } = xpProgressInLevel(xp ?? 0);
  return (
    <View style={styles.hero}>
      <EdgePressable
        accessibilityLabel="Personalizar avatar"
        clicks
        onPress={() =>
          openRoute('ShopCollection', { navContext: 'perfil', pane: 'collection', category: 'AVATAR' })
        }
      >
        <RankedAvatar
          rank={frameRank}
          size={116}
          uri={user.avatar}
          avatarUrl={user.appearance?.avatar?.imageUrl}
          backgroundUrl={user.appearance?.background?.imageUrl}
          fallbackLetter={user.name?.[0]?.toUpperCase()}
        />
        <View style={styles.pencil}>
          <Icon icon={Pencil} size={14} strokeWidth={2.2} />
        </View>
      </EdgePressable>
      <View style={styles.texts}>
        <View style={styles.nameRow}>
          <Text accessibilityRole="header" numberOfLines={1} style={styles.name}>
            {user.name || 'Jogador'}
          </Text>
          {isVip && <VipCapsule size="md" />}
          <GearButton onPress={onSettings} />
        </View>
        <Text style={styles.level}>{levelText}</Text>
        <View style={styles.xp}>
          <ProgressBar share={pct} height={8} style={styles.xpBar} />
          <Text style={styles.xpText}>
            {`${xp === null ? '—' : now.toLocaleString('pt-BR')} / ${XP_PER_LEVEL.toLocaleString('pt-BR')} XP`}
          </Text>
        </View>
        <View accessible style={styles.member}>
          {!isNarrow && <Icon icon={Crown} size={15} color={dark.textSecond} strokeWidth={2} />}
          <Text style={styles.memberLabel}>Membro desde</Text>
          <Text style={styles.memberDate}>{memberSince(user)}</Text>
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // The frame's waves keep a rim of their own.
  hero: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    marginTop: -2,
    marginBottom: 4,
    marginLeft: -4,
  },
  pencil: {
    position: 'absolute',
    right: 14,
    bottom: 14,
    width: 28,
    height: 28,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 14,
    borderWidth: 1,
    borderColor: 'rgba(255,255,255,0.24)',
    backgroundColor: dark.cardHi,
  },
  texts: { flex: 1, minWidth: 0 },
  nameRow: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1, color: dark.text, ...typeset.title },
  level: { marginTop: -2, color: '#4ADE80', ...typeset.row, fontWeight: '700' },
  xp: { flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 5, marginBottom: 10 },
  xpBar: { flex: 1 },
  xpText: { color: dark.textQuiet, ...typeset.small, fontVariant: ['tabular-nums'] },
  member: {
    height: 34,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 7,
    paddingHorizontal: 10,
    borderRadius: radius.md,
    borderWidth: 1,
    borderColor: dark.border,
    backgroundColor: dark.bgElev,
  },
  memberLabel: { flex: 1, color: dark.textSecond, ...typeset.small },
  memberDate: { color: dark.text, ...typeset.small, fontWeight: '700' },
});
