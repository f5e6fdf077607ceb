import { Modal, View, type ModalProps } from 'react-native';

/** The dark layer that every dialog of the app stands on. */
export const BlurModal = ({ children, intensity = 22, ...modal }: ModalProps & { intensity?: number }) => (
  <Modal {...modal} transparent statusBarTranslucent>
    <View style={{ flex: 1, backgroundColor: `rgba(0,0,0,${Math.min(0.85, intensity / 100 + 0.6)})` }}>
      {children}
    </View>
  </Modal>
);
