import { ScrollView } from 'react-native';
import { useServerData } from '../services/useServerData';
import { LoadState } from '../theme/LoadState';
import { Text } from '../theme/Text';
import { colors } from '../theme/tokens';
import { typeset } from '../theme/typeset';
import { readChatPage } from './model/chatMessages';

interface SocialChatProps {
  /** Stands in a dock of fixed height. */
  embedded?: boolean;
}

/** The talk of the day, which all players share. */
export function SocialChat({ embedded = false }: SocialChatProps) {
  const page = useServerData('/social/chat', readChatPage);
  return (
    <LoadState of={page} failureText="Não foi possível carregar o chat. Toque para tentar novamente.">
      {({ messages }) => (
        <ScrollView style={embedded && { minHeight: 0 }}>
          {messages.map(({ id, author, text }) => (
            <Text key={id} style={[typeset.text, { color: colors.textPrimary }]}>
              {`${author.name}: ${text}`}
            </Text>
          ))}
        </ScrollView>
      )}
    </LoadState>
  );
}
