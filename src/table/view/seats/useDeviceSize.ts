import { isTablet } from '../../../theme/scale';
import { useTableLayout } from '../layout/TableLayoutProvider';
import { isSmallPhone } from '../layout/tableSize';

interface DeviceSizes {
  smallPhone: number;
  phone: number;
  tablet: number;
}

export function useDeviceSize({ smallPhone, phone, tablet }: DeviceSizes): number {
  const layout = useTableLayout();
  if (isTablet) return tablet;
  return isSmallPhone(layout) ? smallPhone : phone;
}
