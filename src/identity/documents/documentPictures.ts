import type { ImageSourcePropType } from 'react-native';
import type { KycDocumentType } from './kycPhoto';

export const DOCUMENT_PICTURES: Record<KycDocumentType, ImageSourcePropType> = {
  CNH: require('../../../assets/identity/cnh.png'),
  RG: require('../../../assets/identity/rg.png'),
};
