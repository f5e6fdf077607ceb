import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../../theme/Button';
import { EdgePressable } from '../../theme/EdgePressable';
import { IconX } from '../../theme/icons';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import type { VipDailyMissions, VipMissions } from './vipMissions';
import { VipCard, vipTexts } from './VipCard';
import { VipMissionCard } from './VipMissionCard';

const TITLE = 'Desafios de hoje';

const ComingMissions = () => (
  <VipCard>
    <View accessible accessibilityLabel="Carregando desafios de hoje" style={styles.coming}>
      <View style={[styles.bar, styles.shortBar]} />
      <View style={styles.bar} />
    </View>
  </VipCard>
);

const MissingMissions = ({ onRetry }: { onRetry: () => void }) => (
  <VipCard title={TITLE}>
    <Text style={[vipTexts.text, styles.failure]}>Não foi possível carregar os desafios.</Text>
    <Button silent variant="quiet" title="Tentar novamente" style={styles.retry} onPress={onRetry} />
  </VipCard>
);

/** Stays away once it has been read, until there is another one. */
function PreviousDay({ previousDay }: Pick<VipDailyMissions, 'previousDay'>) {
  const [readKey, setReadKey] = useState<string>();
  if (!previousDay || previousDay.key === readKey) return null;
  return (
    <EdgePressable
      accessibilityLabel="Fechar aviso do dia anterior"
      style={styles.notice}
      onPress={() => setReadKey(previousDay.key)}
    >
      <Text style={styles.noticeText}>{previousDay.text}</Text>
      <IconX size={18} color={NOTICE} strokeWidth={2.2} />
    </EdgePressable>
  );
}

const Missions = (missions: VipDailyMissions) => (
  <VipCard>
    <View accessibilityRole="summary">
      <View style={styles.head}>
        <Text accessibilityRole="header" style={styles.title}>
          {TITLE}
        </Text>
        <Text style={styles.coins}>{`${missions.earnedCoins}/${missions.availableCoins} moedas`}</Text>
      </View>
      <Text style={vipTexts.quiet}>Mesas grátis também contam.</Text>
      {missions.preview && <Text style={vipTexts.quiet}>Prévia. O progresso começa com o VIP ativo.</Text>}
      {!missions.preview && !missions.vipActive && (
        <Text style={vipTexts.quiet}>
          Novos desafios precisam do VIP ativo. As moedas já recebidas continuam na sua conta.
        </Text>
      )}
      <PreviousDay {...missions} />
      {missions.slots.map((mission) => (
        <VipMissionCard key={mission.id} mission={mission} />
      ))}
      <Text style={styles.foot}>
        {missions.allComplete
          ? 'Desafios de hoje concluídos. Os próximos chegam à meia-noite.'
          : 'Novos desafios à meia-noite'}
      </Text>
    </View>
  </VipCard>
);

interface VipDailyMissionsBlockProps {
  missions: VipMissions;
  onRetry: () => void;
}

/** What members can do today for club coins. */
export function VipDailyMissionsBlock({ missions, onRetry }: VipDailyMissionsBlockProps) {
  if (!missions) return <ComingMissions />;
  if (missions === 'failed') return <MissingMissions onRetry={onRetry} />;
  return missions.slots.length > 0 && <Missions {...missions} />;
}

const NOTICE = '#FDE68A';

const styles = StyleSheet.create({
  coming: { gap: 12 },
  bar: { height: 14, borderRadius: 7, backgroundColor: 'rgba(255,255,255,0.12)' },
  shortBar: { width: '55%' },
  failure: { marginTop: 4 },
  retry: { minHeight: 44, marginTop: 12, paddingVertical: 0 },
  head: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'space-between', gap: 8 },
  title: { flexShrink: 1, color: dark.text, ...typeset.money, fontWeight: '800' },
  coins: { color: colors.gold, ...typeset.row, fontWeight: '800', fontVariant: ['tabular-nums'] },
  notice: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    marginTop: 10,
    marginBottom: 2,
    paddingVertical: 9,
    paddingLeft: 12,
    paddingRight: 8,
    borderRadius: 10,
    borderWidth: 1,
    borderColor: 'rgba(250,204,21,0.3)',
    backgroundColor: 'rgba(250,204,21,0.1)',
  },
  noticeText: { flex: 1, color: NOTICE, ...typeset.hint },
  foot: { marginTop: 12, color: '#C6D3DF', ...typeset.small, textAlign: 'center' },
});
