import WifiOff from 'lucide-react-native/icons/wifi-off';
import type { StyleProp, ViewStyle } from 'react-native';
import { IconAlert } from '../../theme/icons';
import { Notice, NoticeText } from '../../theme/Notice';
import type { KycWizard } from './useKycWizard';

interface KycUploadNoticeProps {
  wizard: KycWizard;
  style?: StyleProp<ViewStyle>;
}

/** Why the documents did not go out. */
export const KycUploadNotice = ({ wizard: { uploadTrouble }, style }: KycUploadNoticeProps) =>
  uploadTrouble && (
    <Notice danger icon={uploadTrouble.isOffline ? WifiOff : IconAlert} style={style}>
      <NoticeText>{uploadTrouble.text}</NoticeText>
    </Notice>
  );
