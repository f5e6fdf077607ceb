import AtSign from 'lucide-react-native/icons/at-sign';
import { KeyboardAvoidingView, StyleSheet, View } from 'react-native';
import { useNoWayBack } from '../navigation/useNoWayBack';
import { DialogCard } from '../theme/dialogs/DialogCard';
import { FormField } from '../theme/fields/FormField';
import { screenColumnStyle } from '../theme/layout';
import { NightGround } from '../theme/NightGround';
import { NicknameMark } from './nickname/NicknameMark';
import { useNicknameChange } from './nickname/useNicknameChange';
import { AuthLink } from './parts/AuthLink';
import { AuthSubmitButton } from './parts/AuthSubmitButton';
import { useLogout } from '../frame/useLogout';

export function NicknameChangeScreen() {
  useNoWayBack();
  const form = useNicknameChange();
  const { isLeaving, leave } = useLogout();

  return (
    <NightGround>
      <KeyboardAvoidingView style={screenColumnStyle} behavior="padding">
        <DialogCard
          title="Troque seu apelido"
          text="Seu apelido atual não pode ser usado. Escolha um novo para continuar jogando."
        >
          {/* The card's own buttons would not scroll, and leave the field no room above a keyboard. */}
          <View style={styles.form}>
            <FormField
              icon={AtSign}
              placeholder="Apelido no jogo"
              editable={!isLeaving}
              end={<NicknameMark status={form.status} />}
              autoComplete="off"
              {...form.field('nickname')}
              error={form.error}
              returnKeyType="done"
            />
            <AuthSubmitButton
              title={form.isBusy ? 'Salvando…' : 'Salvar'}
              onPress={() => void form.submit()}
              disabled={form.isBusy || isLeaving}
            />
            <AuthLink
              title="Sair da conta"
              onPress={() => void leave()}
              disabled={form.isBusy || isLeaving}
            />
          </View>
        </DialogCard>
      </KeyboardAvoidingView>
    </NightGround>
  );
}

const styles = StyleSheet.create({ form: { gap: 8, paddingBottom: 8 } });
