import { Button } from '../../theme/Button';
import { useCpfVerification } from './useCpfVerification';
import { cardStyles } from '../parts/cardStyles';
import { CpfField } from './CpfField';

interface CpfEntryProps {
  /** Of its button. */
  title: string;
  onVerified: () => Promise<void>;
}

export function CpfEntry({ title, onVerified }: CpfEntryProps) {
  const form = useCpfVerification(onVerified);
  return (
    <>
      <CpfField {...form.field('cpf')} style={cardStyles.field} />
      <Button
        title={title}
        loading={form.isBusy}
        style={cardStyles.main}
        onPress={() => void form.submit()}
      />
    </>
  );
}
