import { BackHandler, Image, ScrollView, StyleSheet, View } from 'react-native';
import { BlurModal } from '../../theme/dialogs/BlurModal';
import { SYSTEM_INSETS } from '../../theme/systemInsets';
import { useIsLowWindow } from '../../theme/useIsLowWindow';
import { ApkUpdateNoticeCard, type ApkUpdate } from './ApkUpdateNoticeCard';

/** Covers the whole app until the player has the new package. The back key leaves the app. */
export const ApkUpdateMandatoryGate = (props: ApkUpdate) => {
  const isLow = useIsLowWindow();
  return (
    <BlurModal visible onRequestClose={props.onClose ?? BackHandler.exitApp}>
      <ScrollView style={styles.gate} contentContainerStyle={styles.content} alwaysBounceVertical={false}>
        <View style={styles.free}>
          {!isLow && (
            <Image
              source={require('../../../assets/images/logo-stacked.png')}
              accessible={false}
              style={styles.logo}
            />
          )}
        </View>
        <View style={styles.card}>
          <ApkUpdateNoticeCard {...props} isMandatory />
        </View>
      </ScrollView>
    </BlurModal>
  );
};

const styles = StyleSheet.create({
  gate: { flex: 1, backgroundColor: 'rgba(5,13,9,0.99)' },
  content: {
    flexGrow: 1,
    paddingTop: SYSTEM_INSETS.top + 24,
    paddingBottom: SYSTEM_INSETS.bottom + 24,
    paddingHorizontal: 12,
  },
  free: { flexGrow: 1, flexBasis: 0, alignItems: 'center', justifyContent: 'center' },
  logo: { width: 200, height: '100%', maxHeight: 160, resizeMode: 'contain' },
  card: { width: '100%', maxWidth: 520, alignSelf: 'center' },
});
