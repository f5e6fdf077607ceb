import { StyleSheet, View } from 'react-native';
import { IvoryTile } from '../../theme/IvoryTile';
import { Text } from '../../theme/Text';
import { ivory, shadows } from '../../theme/tokens';

interface CountdownTileProps {
  /** As "01:47". */
  text: string;
  width: number;
  height: number;
  fontSize: number;
  /** The pieces of the groove above and below the colon. */
  groove: readonly [above: number, below: number];
}

const RIM = 9;

/** A lying tile whose pin has become the colon of a time. */
export function CountdownTile({ text, width, height, fontSize, groove: [above, below] }: CountdownTileProps) {
  const [left, right] = text.split(':');
  return (
    <View style={[styles.ground, { width, height }]}>
      <IvoryTile edgeRight={1.5} edgeBelow={3} style={styles.tile}>
        <View style={[styles.groove, { top: RIM, height: above }]} />
        <Text style={[styles.time, { fontSize, lineHeight: fontSize * 1.2 }]}>
          {left}
          <Text style={styles.colon}>:</Text>
          {right}
        </Text>
        <View style={[styles.groove, { bottom: RIM, height: below }]} />
      </IvoryTile>
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { borderRadius: 13, backgroundColor: ivory.edge, ...shadows.tile },
  tile: { flex: 1, alignItems: 'center', justifyContent: 'center', borderRadius: 13 },
  time: { fontWeight: '800', letterSpacing: -0.5, fontVariant: ['tabular-nums'], color: ivory.ink },
  colon: { color: '#A87C2A', paddingHorizontal: 5 },
  groove: { position: 'absolute', width: 2, borderRadius: 1, backgroundColor: ivory.groove },
});
