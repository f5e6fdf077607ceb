import { StyleSheet, View } from 'react-native';
import { dark } from '../../theme/tokens';
import type { ChatMessage } from './chatMessages';
import { SocialAvatar } from '../people/SocialAvatar';

type ChatAuthorAvatarProps = Pick<ChatMessage, 'author' | 'official' | 'teamRole'>;

export const ChatAuthorAvatar = ({ author, official, teamRole }: ChatAuthorAvatarProps) => (
  <View style={styles.ring}>
    <SocialAvatar
      avatar={author.avatar}
      name={author.name}
      official={official}
      teamRole={teamRole}
      size={34}
    />
  </View>
);

const styles = StyleSheet.create({
  ring: {
    width: 38,
    height: 38,
    flexShrink: 0,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 19,
    borderWidth: 2,
    borderColor: dark.greenBright,
    backgroundColor: dark.card,
  },
});
