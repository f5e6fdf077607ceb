import Shield from 'lucide-react-native/icons/shield';
import { StyleSheet, View } from 'react-native';
import type { ServerData } from '../services/useServerData';
import { CardPressable } from '../theme/CardPressable';
import { Gradient } from '../theme/Gradient';
import { Icon, IconChevronRight } from '../theme/icons';
import { ProgressBar } from '../theme/ProgressBar';
import { Text } from '../theme/Text';
import { colors, dark, radius } from '../theme/tokens';
import { typeset } from '../theme/typeset';
import { RANK_COLORS } from '../utils/leagueRanks';
import { CLUB_PROFILE_TITLE, profileLines, progressRatio } from './loyalty/clubLoyaltyTexts';
import type { LoyaltyStatus } from './loyaltyStatus';

const CLUB_COLOR = '#6BE795';

const Lines = ({ status, color }: { status: LoyaltyStatus; color: string }) => {
  const { detail, notice, rate } = profileLines(status);
  const ratio = progressRatio(status);
  return (
    <>
      <Text numberOfLines={1} style={[styles.rate, color !== CLUB_COLOR && { color }]}>
        {rate}
      </Text>
      {/* What it is about stands at its end. */}
      <Text numberOfLines={2} style={styles.detail}>
        {detail}
      </Text>
      {ratio !== null && <ProgressBar share={ratio} color={color} style={styles.progress} />}
      {notice && (
        <Text numberOfLines={3} style={styles.notice}>
          {notice}
        </Text>
      )}
    </>
  );
};

interface ClubLoyaltyCardProps {
  loyalty: Pick<ServerData<LoyaltyStatus>, 'data' | 'failure'>;
  onPress: () => void;
}

/** The player's place in the club, on the profile. */
export function ClubLoyaltyCard({ loyalty: { data, failure }, onPress }: ClubLoyaltyCardProps) {
  const isVip = data?.vip?.active === true;
  const color = isVip ? RANK_COLORS.DIAMOND : CLUB_COLOR;
  const title = isVip ? `${CLUB_PROFILE_TITLE} VIP` : CLUB_PROFILE_TITLE;
  return (
    <CardPressable accessibilityLabel={title} style={styles.card} clicks onPress={onPress}>
      <Gradient
        colors={['#123A26', '#0C2418']}
        start={{ x: 0, y: 0 }}
        end={{ x: 1, y: 0.6 }}
        style={styles.paint}
      />
      <Icon icon={Shield} size={22} color={color} />
      <View style={styles.texts}>
        <View style={styles.head}>
          <Text style={[styles.title, isVip && { color }]}>{title}</Text>
          <IconChevronRight size={18} color={isVip ? color : 'rgba(255,255,255,0.7)'} strokeWidth={2.2} />
        </View>
        {data ? (
          <Lines status={data} color={color} />
        ) : (
          <Text style={styles.detail}>{failure ? 'Não foi possível carregar' : 'Carregando…'}</Text>
        )}
      </View>
    </CardPressable>
  );
}

const styles = StyleSheet.create({
  card: {
    flexGrow: 1,
    flexDirection: 'row',
    gap: 10,
    overflow: 'hidden',
    padding: 12,
    borderRadius: radius.lg,
    borderWidth: 1,
    borderColor: 'rgba(34,197,94,0.28)',
  },
  paint: { ...StyleSheet.absoluteFill, zIndex: -1 },
  texts: { flex: 1, minWidth: 0 },
  head: { flexDirection: 'row', justifyContent: 'space-between' },
  title: { color: dark.text, ...typeset.row, fontWeight: '700' },
  rate: { color: dark.text, ...typeset.hint, fontWeight: '600' },
  detail: { color: dark.textQuiet, ...typeset.small },
  progress: { marginTop: 7 },
  notice: { marginTop: 6, color: colors.warning, ...typeset.small },
});
