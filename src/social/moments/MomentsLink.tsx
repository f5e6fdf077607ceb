import { useIsFocused } from '@react-navigation/native';
import Camera from 'lucide-react-native/icons/camera';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useServerData } from '../../services/useServerData';
import { EdgePressable } from '../../theme/EdgePressable';
import { Icon } from '../../theme/icons';
import { Text } from '../../theme/Text';
import { ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useMomentsEnabled, useMomentsStore } from '../moments.store';
import { MomentsSheet } from '../MomentsSheet';
import { readMomentsList } from './moments';

/** Leads to the player's saved moments, where there are any moments at all. */
export function MomentsLink() {
  const isEnabled = useMomentsEnabled();
  const isKnown = useMomentsStore(({ status }) => status !== null);
  // Read ahead: so the list opens as high as it stays.
  useServerData(isEnabled ? '/social/moments' : null, readMomentsList, { remembers: true });
  const isFocused = useIsFocused();
  const [isOpen, setIsOpen] = useState(false);
  // The tabs beside it stay where they are when it comes.
  if (!isKnown) return <View style={styles.place} />;
  if (!isEnabled) return null;
  return (
    <>
      <EdgePressable
        accessibilityLabel="Meus momentos"
        clicks
        style={styles.link}
        onPress={() => setIsOpen(true)}
      >
        <Icon icon={Camera} size={20} color={ivory.link} strokeWidth={2.2} />
        <Text style={styles.text}>{'Meus\nmomentos'}</Text>
      </EdgePressable>
      <MomentsSheet visible={isOpen && isFocused} onClose={() => setIsOpen(false)} />
    </>
  );
}

const styles = StyleSheet.create({
  place: { width: 89 },
  link: { height: 48, flexDirection: 'row', alignItems: 'center', gap: 7 },
  text: { color: ivory.link, ...typeset.small, fontWeight: '600' },
});
