import { Image, StyleSheet, View, type ImageSourcePropType } from 'react-native';
import Copy from 'lucide-react-native/icons/copy';
import { LobbyPage } from '../frame/LobbyPage';
import { copyText } from '../platform/clipboard';
import { useServerData } from '../services/useServerData';
import { toast } from '../store/toast.store';
import { Button } from '../theme/Button';
import { Icon } from '../theme/icons';
import { fetchPictures } from '../theme/images/fetchPictures';
import { IvoryTile } from '../theme/IvoryTile';
import { LoadState } from '../theme/LoadState';
import { Text } from '../theme/Text';
import { colors, dark, ivory, radius } from '../theme/tokens';
import { typeset } from '../theme/typeset';
import { useIsLowWindow } from '../theme/useIsLowWindow';
import { useIsNarrowWindow } from '../theme/useIsNarrowWindow';
import { counted } from '../utils/counted';
import { joinLastWords } from '../utils/joinLastWords';
import { openWhatsAppInvite } from './referralInvite';
import { readReferralStats, type ReferralStats } from './referralStats';

const BENCH: ImageSourcePropType = require('../../assets/social/convite.png');
fetchPictures(BENCH);

/** The picture would leave too little room below. */
const ROOMY_WINDOW_H = 640;
/** Longer codes are written smaller. */
const SHORT_CODE = 8;
const NARROW_CODE = 7;

const Figure = ({ value, label }: { value: number; label: string }) => (
  <View accessible accessibilityLabel={`${label}: ${value}`} style={styles.figure}>
    <Text style={styles.value}>{value.toLocaleString('pt-BR')}</Text>
    <Text style={styles.label}>{label}</Text>
  </View>
);

function Invitation({ referralCode, shareUrl }: ReferralStats) {
  const isLong = referralCode.length > (useIsNarrowWindow() ? NARROW_CODE : SHORT_CODE);
  return (
    <View style={styles.card}>
      <IvoryTile edgeRight={1} edgeBelow={3} style={styles.tile}>
        <Text style={styles.codeLabel}>Seu código</Text>
        <Text selectable style={[styles.code, isLong && styles.longCode]}>
          {referralCode || '—'}
        </Text>
      </IvoryTile>
      <Text style={styles.linkLabel}>Link de indicação</Text>
      <Text selectable style={styles.link}>
        {shareUrl || '—'}
      </Text>
    </View>
  );
}

async function copyLink(link: string): Promise<void> {
  await copyText(link);
  toast.success('Link copiado!');
}

const shareWhatsApp = (link: string) =>
  openWhatsAppInvite(link).catch(() => toast.error('Não foi possível abrir o WhatsApp.'));

function Referral(stats: ReferralStats) {
  const { minGamesForActive, activeFriends, pendingReferrals, shareUrl } = stats;
  return (
    <>
      <Text style={styles.text}>
        {joinLastWords(
          `Compartilhe seu link. Um amigo ativo é quem verifica a identidade e joga pelo menos ${counted(minGamesForActive, 'partida', 'partidas')}.`,
        )}
      </Text>
      <View style={styles.figures}>
        <Figure value={activeFriends} label="Amigos ativos" />
        <Figure value={pendingReferrals} label="Pendentes" />
      </View>
      <Invitation {...stats} />
      <Button
        variant="quiet"
        title="Copiar link"
        before={<Icon icon={Copy} size={18} strokeWidth={2.1} />}
        disabled={!shareUrl}
        onPress={() => void copyLink(shareUrl).catch(() => undefined)}
        style={styles.copy}
      />
      <Button
        title="Compartilhar no WhatsApp"
        disabled={!shareUrl}
        onPress={() => void shareWhatsApp(shareUrl)}
      />
    </>
  );
}

/** The player's own link, and the friends that it has brought. */
export function ReferFriendsScreen() {
  const referral = useServerData('/game/me/referral', readReferralStats, {
    remembers: true,
    tellsOwnErrors: true,
  });
  const hasPicture = !useIsLowWindow(ROOMY_WINDOW_H);
  return (
    <LobbyPage back="Profile" style={styles.column}>
      {hasPicture && <Image source={BENCH} style={styles.picture} />}
      <Text accessibilityRole="header" style={styles.title}>
        Indique amigos
      </Text>
      <LoadState of={referral} failureText="Não foi possível carregar sua indicação.">
        {(stats) => <Referral {...stats} />}
      </LoadState>
    </LobbyPage>
  );
}

const styles = StyleSheet.create({
  column: { paddingTop: 12, paddingHorizontal: 14 },
  picture: { width: '100%', maxWidth: 332, height: 132, alignSelf: 'center', marginBottom: 12 },
  title: { color: dark.text, ...typeset.page, marginBottom: 6 },
  text: { color: dark.textQuiet, ...typeset.text },
  figures: { flexDirection: 'row', gap: 8, marginTop: 14, marginBottom: 8 },
  figure: {
    flex: 1,
    paddingVertical: 9,
    paddingHorizontal: 14,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: dark.border,
    backgroundColor: dark.card,
  },
  value: {
    color: dark.text,
    fontSize: 32,
    lineHeight: 36,
    fontWeight: '800',
    fontVariant: ['tabular-nums'],
  },
  label: { color: dark.textSecond, ...typeset.hint },
  card: {
    padding: 14,
    borderRadius: radius.lg,
    borderWidth: 1,
    borderColor: dark.border,
    backgroundColor: dark.card,
  },
  tile: { height: 80, alignItems: 'center', paddingTop: 11, marginBottom: 15, borderRadius: 12 },
  codeLabel: {
    color: ivory.label,
    ...typeset.small,
    fontWeight: '700',
    letterSpacing: 0.5,
    textTransform: 'uppercase',
  },
  // The space after the last letter belongs to the code.
  code: {
    color: ivory.ink,
    fontSize: 32,
    lineHeight: 40,
    fontWeight: '800',
    letterSpacing: 6,
    paddingLeft: 6,
  },
  longCode: { fontSize: 24, letterSpacing: 4, paddingLeft: 4 },
  linkLabel: { color: dark.textSecond, ...typeset.small, fontWeight: '700' },
  link: { color: colors.textPrimary, ...typeset.text, marginTop: 4 },
  copy: { marginTop: 14, marginBottom: 12 },
});
