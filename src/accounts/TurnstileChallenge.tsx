import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CaptchaView, hasCaptchaView } from '../platform/captchaView';
import { FieldError } from '../theme/fields/FieldError';
import { AuthLink } from './parts/AuthLink';
import {
  isTurnstileAddress,
  SCRIPT_LOST,
  turnstilePageAddress,
  turnstilePageHtml,
} from './captcha/turnstilePage';

interface TurnstileChallengeProps {
  /** Nothing shows without one. */
  siteKey: string;
  /** Gets null as soon as the held token is worth nothing. A new function asks for a new challenge. */
  onTokenChange: (token: string | null) => void;
  /** A new value asks for a new challenge. */
  resetKey?: number;
}

const NO_VIEW =
  'Verificação anti-bot indisponível neste dispositivo. Atualize o app ou use a versão web para concluir o cadastro.';
const NOT_LOADED =
  'Não foi possível carregar a verificação anti-bot. Toque em reenviar ou tente novamente em instantes.';

interface ChallengePageProps extends Pick<TurnstileChallengeProps, 'siteKey' | 'onTokenChange'> {
  onReload: () => void;
}

/** One load of the captcha's page. */
function ChallengePage({ siteKey, onTokenChange, onReload }: ChallengePageProps) {
  const [hasFailed, setHasFailed] = useState(false);

  const fail = () => {
    setHasFailed(true);
    onTokenChange(null);
  };
  const receive = (text: string) => {
    if (text === SCRIPT_LOST) fail();
    else onTokenChange(text.trim() || null);
  };

  return (
    <View style={styles.area}>
      <FieldError text={hasFailed ? NOT_LOADED : ''} style={styles.failure} />
      {hasFailed && <AuthLink title="Reenviar" onPress={onReload} />}
      <View style={styles.page}>
        <CaptchaView
          html={turnstilePageHtml(siteKey)}
          address={turnstilePageAddress(siteKey)}
          mayOpen={isTurnstileAddress}
          onMessage={receive}
          onLoadFailed={fail}
        />
      </View>
    </View>
  );
}

export function TurnstileChallenge({ siteKey, onTokenChange, resetKey = 0 }: TurnstileChallengeProps) {
  const [page, setPage] = useState({ siteKey, onTokenChange, resetKey, load: 0 });
  if (page.siteKey !== siteKey || page.onTokenChange !== onTokenChange || page.resetKey !== resetKey)
    setPage({ siteKey, onTokenChange, resetKey, load: page.load + 1 });
  useEffect(() => page.onTokenChange(null), [page]);

  if (!siteKey) return null;
  if (!hasCaptchaView) return <FieldError text={NO_VIEW} style={styles.failure} />;
  return (
    <ChallengePage
      key={page.load}
      siteKey={siteKey}
      onTokenChange={onTokenChange}
      onReload={() => setPage({ ...page, load: page.load + 1 })}
    />
  );
}

const styles = StyleSheet.create({
  area: { width: '100%', minHeight: 70, alignItems: 'center', justifyContent: 'center' },
  // As large as the service draws its widget.
  page: { width: 320, height: 80 },
  failure: { textAlign: 'center' },
});
