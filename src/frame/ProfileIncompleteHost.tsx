import { useEffect, useState } from 'react';
import { openRoute } from '../navigation/navigationRef';
import {
  clearProfileIncompletePromptPending,
  subscribeProfileIncompletePrompt,
} from '../services/profilePrompt';
import { BlurModal } from '../theme/dialogs/BlurModal';
import { DialogCard } from '../theme/dialogs/DialogCard';

/** Asks for the rest of the sign-up whenever the server refuses something for want of it. */
export function ProfileIncompleteHost() {
  const [isVisible, setIsVisible] = useState(false);
  useEffect(() => subscribeProfileIncompletePrompt(() => setIsVisible(true)), []);

  const dismiss = () => {
    clearProfileIncompletePromptPending();
    setIsVisible(false);
  };
  const completeProfile = () => {
    dismiss();
    openRoute('Register', { completeProfile: true });
  };

  return (
    <BlurModal visible={isVisible} onRequestClose={dismiss}>
      <DialogCard
        title="Complete seu cadastro"
        text="Precisamos de alguns dados antes de você continuar."
        main={{ title: 'Completar cadastro', onPress: completeProfile }}
        second={{ title: 'Agora não', onPress: dismiss }}
      />
    </BlurModal>
  );
}
