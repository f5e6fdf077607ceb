import { ScrollView } from 'react-native';
import { useServerData } from '../services/useServerData';
import { LoadState } from '../theme/LoadState';
import { Text } from '../theme/Text';
import { colors } from '../theme/tokens';
import { typeset } from '../theme/typeset';
import { readWallPage } from './model/wallPosts';

/** What players have posted this week. */
export function SocialWall() {
  const page = useServerData('/social/wall', readWallPage);
  return (
    <LoadState of={page} failureText="Não foi possível carregar o mural.">
      {({ posts }) => (
        <ScrollView>
          {posts.map(({ id, author, text }) => (
            <Text key={id} style={[typeset.text, { color: colors.textPrimary }]}>
              {`${author.name}: ${text}`}
            </Text>
          ))}
        </ScrollView>
      )}
    </LoadState>
  );
}
