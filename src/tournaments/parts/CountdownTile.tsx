import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { IvoryTile } from '../../theme/IvoryTile';
import { Text } from '../../theme/Text';
import { ivory, shadows } from '../../theme/tokens';

interface CountdownTileProps {
  /** As "01:47", or "01:06:55". */
  text: string;
  width: number;
  height: number;
  fontSize: number;
  /** The pieces of the groove above and below the colon. */
  groove: readonly [above: number, below: number];
  color?: string;
}

const RIM = 9;

/** Of the width, by how many colons there are. */
const COLONS_AT = [[], ['50%'], ['36.3%', '63.7%']] as const;

/** A lying tile whose pin has become the colon of a time. */
export function CountdownTile({
  text,
  width,
  height,
  fontSize,
  groove: [above, below],
  color = ivory.ink,
}: CountdownTileProps) {
  const parts = text.split(':');
  return (
    <View
      accessible
      accessibilityRole="timer"
      accessibilityLabel={text}
      style={[styles.ground, { width, height }]}
    >
      <IvoryTile edgeRight={1.5} edgeBelow={3} style={styles.tile}>
        {COLONS_AT[parts.length - 1].map((left) => (
          <Fragment key={left}>
            <View style={[styles.groove, { left, top: RIM, height: above }]} />
            <View style={[styles.groove, { left, bottom: RIM, height: below }]} />
          </Fragment>
        ))}
        <Text style={[styles.time, { color, fontSize, lineHeight: fontSize * 1.2 }]}>
          {parts.slice(0, -1).map((part, index) => (
            <Fragment key={index}>
              {part.slice(0, -1)}
              <Text style={styles.atColon}>
                {part.slice(-1)}
                <Text style={styles.colon}>:</Text>
              </Text>
            </Fragment>
          ))}
          {parts.at(-1)}
        </Text>
      </IvoryTile>
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { borderRadius: 13, backgroundColor: ivory.edge, ...shadows.tile },
  tile: { flex: 1, alignItems: 'center', justifyContent: 'center', borderRadius: 13 },
  time: { fontWeight: '800', letterSpacing: -0.5, fontVariant: ['tabular-nums'] },
  // Leaves room on both sides of the colon.
  atColon: { letterSpacing: 4 },
  colon: { color: '#A87C2A' },
  groove: { position: 'absolute', width: 2, marginLeft: -1, borderRadius: 1, backgroundColor: ivory.groove },
});
