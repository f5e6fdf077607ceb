import { StyleSheet, View } from 'react-native';
import { Button } from '../../theme/Button';
import { FailureSign } from '../../theme/LoadState';
import { Spinner } from '../../theme/Spinner';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { KycEmailSupportNote } from '../parts/KycEmailSupportNote';
import { cardStyles } from '../parts/cardStyles';
import { KycCard } from '../parts/KycCard';

export const KycLoadingCard = () => (
  <KycCard>
    <View style={styles.content}>
      <Spinner isTold size={44} color={dark.greenBright} />
      <Text style={styles.loading}>Carregando status...</Text>
    </View>
  </KycCard>
);

export const KycLoadErrorCard = ({ onRetry }: { onRetry: () => void }) => (
  <>
    <KycCard>
      <View style={styles.content}>
        <FailureSign />
        <Text accessibilityRole="header" style={styles.title}>
          Não foi possível carregar
        </Text>
      </View>
      <Text style={[cardStyles.text, cardStyles.centred]}>
        A verificação de identidade não carregou. Seus documentos não foram alterados.
      </Text>
      <Button variant="quiet" title="Tentar novamente" style={cardStyles.second} onPress={onRetry} />
    </KycCard>
    <KycEmailSupportNote prominent />
  </>
);

const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: 10 },
  loading: { color: dark.textQuiet, ...typeset.text },
  title: { color: colors.textPrimary, ...typeset.money, fontWeight: '800' },
});
