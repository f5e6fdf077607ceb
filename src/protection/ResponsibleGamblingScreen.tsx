import CalendarOff from 'lucide-react-native/icons/calendar-off';
import ChartNoAxesColumn from 'lucide-react-native/icons/chart-no-axes-column';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import SlidersHorizontal from 'lucide-react-native/icons/sliders-horizontal';
import { StyleSheet, View } from 'react-native';
import { useBottomNavContentInset } from '../frame/useBottomNavContentInset';
import { userInSelfExclusionRestrictedMode } from '../navigation/accountRestrictions';
import { useAuthStore } from '../store/auth.store';
import { walletTotal } from '../store/userRecord';
import { useCloseOnLeave } from '../theme/dialogs/useCloseOnLeave';
import { IconBan, IconPause, IconTarget } from '../theme/icons';
import { Notice } from '../theme/Notice';
import { Row, RowGroup } from '../theme/RowGroup';
import { ScrollPage } from '../theme/ScrollPage';
import { GrowingTexts, Text } from '../theme/Text';
import { colors, dark, ivory } from '../theme/tokens';
import { typeset } from '../theme/typeset';
import { SUPPORT_EMAIL } from '../utils/buildSettings';
import { formatBrl } from '../utils/formatBrl';
import { MonthlyLossBudgetSettings } from './MonthlyLossBudgetSettings';
import { HelpResources, WarningSigns } from './parts/HelpResources';
import { LossLimitEditor } from './limits/LossLimitEditor';
import { ProtectionPlace } from './parts/ProtectionPlace';
import { PauseSection } from './parts/PauseSection';
import { PermanentSelfExclusionModal } from './exclusion/PermanentSelfExclusionModal';
import { ProtectionCard, ProtectionSection, ProtectionText } from './parts/ProtectionSection';
import { useProtectionControls } from './parts/useProtectionControls';
import { ResponsibleExclusionLayoutCapture } from './exclusion/ResponsibleExclusionLayoutCapture';
import { useSelfExclusion } from './exclusion/useSelfExclusion';

const NOTHING_ACTIVE =
  'Nenhuma pausa ou restrição está ativa. Partidas pagas seguem as regras normais da mesa.';

const Introduction = () => (
  <View style={styles.introduction}>
    <View style={styles.head}>
      <View style={styles.target}>
        <IconTarget size={26} color={ivory.link} strokeWidth={1.9} accessibilityLabel="Alvo" />
      </View>
      {/* Its longest word fits no narrow phone when it grows further. */}
      <Text accessibilityRole="header" maxFontSizeMultiplier={1.2} style={styles.title}>
        Jogue com responsabilidade
      </Text>
    </View>
    <ProtectionText>
      O Pedravox é uma plataforma de entretenimento. Jogue pelo prazer — nunca como fonte de renda ou fuga de
      problemas. Arriscar dinheiro que você não pode perder é um sinal de alerta.
    </ProtectionText>
  </View>
);

const Balance = ({ reais }: { reais: number }) => (
  <ProtectionCard>
    <View accessible style={styles.balance}>
      <Text style={styles.balanceLabel}>Seu saldo atual</Text>
      <Text style={styles.balanceValue}>{formatBrl(reais)}</Text>
    </View>
    <Text style={styles.hint}>
      Defina limites antes de jogar. Nunca jogue com mais do que está disposto a perder.
    </Text>
  </ProtectionCard>
);

/** All that a player can set against playing too much. */
function Controls() {
  const controls = useProtectionControls();
  const exclusion = useSelfExclusion();
  useCloseOnLeave(exclusion.permanent.onCancel);
  const { protection, history } = controls;
  // What was known before a question without an answer may no longer hold.
  const status = { ...protection, data: protection.failure === null ? protection.data : null };
  return (
    <>
      <ProtectionSection icon={ShieldCheck} title="Minha proteção" testID="responsible-section-protection">
        <ProtectionPlace place="status" of={status} failureText="Não foi possível carregar sua proteção.">
          {({ message, credit, pausedUntil }) => (
            <ProtectionCard>
              <ProtectionText>{message ?? NOTHING_ACTIVE}</ProtectionText>
              {credit ? <ProtectionText>{credit}</ProtectionText> : null}
              {pausedUntil && <ProtectionText>{`Pausa até ${pausedUntil}`}</ProtectionText>}
            </ProtectionCard>
          )}
        </ProtectionPlace>
      </ProtectionSection>
      <ProtectionSection icon={SlidersHorizontal} title="Meus limites" testID="responsible-section-limits">
        <ProtectionPlace
          place="lossLimits"
          of={protection}
          failureText="Não foi possível carregar seus limites."
        >
          {({ hasLimits, lossLimits }) =>
            hasLimits && <LossLimitEditor limits={lossLimits} lossLimitField={controls.lossLimitField} />
          }
        </ProtectionPlace>
        <ResponsibleExclusionLayoutCapture
          disabled={exclusion.isBusy}
          onPressPermanent={exclusion.openPermanent}
        />
        <MonthlyLossBudgetSettings />
      </ProtectionSection>
      <ProtectionSection icon={ChartNoAxesColumn} title="Meu histórico" testID="responsible-section-history">
        <ProtectionPlace place="history" of={history} failureText="Não foi possível carregar seu histórico.">
          {(lines) => (
            <ProtectionCard>
              {lines.map((line) => (
                <ProtectionText key={line}>{line}</ProtectionText>
              ))}
            </ProtectionCard>
          )}
        </ProtectionPlace>
      </ProtectionSection>
      <PauseSection {...controls} />
      <WarningSigns />
      <ProtectionSection
        icon={CalendarOff}
        title="Autoexclusão temporária"
        text="Suspenda seu acesso ao jogo por 30 dias. Seu saldo é preservado."
        testID="responsible-section-temporary-exclusion"
      >
        <RowGroup>
          <Row
            icon={IconPause}
            text="Pausa de 30 dias"
            detail="Bloqueio temporário de jogos e depósitos"
            disabled={exclusion.isBusy}
            onPress={() => void exclusion.excludeForAMonth()}
          />
        </RowGroup>
      </ProtectionSection>
      <PermanentSelfExclusionModal {...exclusion.permanent} />
    </>
  );
}

/** Limits, pauses and help. Who is excluded already, or not signed in, finds the help alone. */
export function ResponsibleGamblingScreen() {
  const user = useAuthStore((state) => state.user);
  const isExcluded = userInSelfExclusionRestrictedMode(user);
  const hasControls = user !== null && !isExcluded;
  return (
    <ScrollPage title="Jogo Responsável" gap={26} endInset={useBottomNavContentInset(16)}>
      <GrowingTexts value>
        {isExcluded && user?.self_exclusion_message ? (
          <Notice danger icon={IconBan} style={styles.exclusion}>
            <Text style={styles.notice}>{user.self_exclusion_message}</Text>
            <Text style={[styles.notice, styles.noticeEnd]}>
              Nesta tela você pode consultar recursos de apoio. Alterações de limite, pausa e autoexclusão
              estão indisponíveis durante a autoexclusão.
            </Text>
          </Notice>
        ) : null}
        <View style={styles.start}>
          <Introduction />
          {user?.wallet && <Balance reais={walletTotal(user.wallet)} />}
        </View>
        {isExcluded && (
          <ProtectionSection
            icon={ShieldCheck}
            title="Minha proteção"
            testID="responsible-section-protection"
          >
            <ProtectionCard>
              <ProtectionText>Autoexclusão ativa — consulte os recursos de apoio abaixo.</ProtectionText>
            </ProtectionCard>
          </ProtectionSection>
        )}
        {hasControls ? <Controls /> : <WarningSigns />}
        <HelpResources />
        <Text style={styles.foot}>
          {`Suporte: ${SUPPORT_EMAIL}\nO Pedravox adere às diretrizes de jogo responsável do Ministério da Fazenda (Lei\u00a0nº\u00a014.790/2023).`}
        </Text>
      </GrowingTexts>
    </ScrollPage>
  );
}

const styles = StyleSheet.create({
  start: { gap: 16 },
  introduction: { gap: 10 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 14 },
  target: {
    width: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    borderWidth: 1,
    borderColor: 'rgba(255,236,190,0.18)',
    backgroundColor: '#0C1812',
  },
  title: { flex: 1, color: colors.textPrimary, ...typeset.title },
  balance: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'space-between', gap: 10 },
  balanceLabel: { flexShrink: 1, color: dark.textSecond, ...typeset.row, lineHeight: 26 },
  balanceValue: {
    flexShrink: 0,
    color: colors.textPrimary,
    ...typeset.title,
    letterSpacing: -0.3,
    fontVariant: ['tabular-nums'],
  },
  hint: { marginTop: -6, color: dark.textSecond, ...typeset.hint },
  exclusion: { alignItems: 'flex-start' },
  notice: { color: '#FBE3E0', ...typeset.note },
  noticeEnd: { marginTop: 8, color: dark.textQuiet },
  foot: { color: dark.textSecond, ...typeset.small, textAlign: 'center' },
});
