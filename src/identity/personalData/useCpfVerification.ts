import { useForm } from '../../forms/useForm';
import { api } from '../../services/api';
import { toast } from '../../store/toast.store';
import { formatCpfMask, isValidCpf } from '../../utils/cpf';
import { digitsOf } from '../../utils/digitsOf';
import { friendlyCpfApiError } from './cpfApiError';

function cpfProblem(digits: string): string {
  if (digits.length !== 11) return 'CPF deve ter 11 dígitos';
  return isValidCpf(digits) ? '' : 'CPF inválido';
}

export const useCpfVerification = (onVerified: () => Promise<void>) =>
  useForm({
    start: { cpf: '' },
    masks: { cpf: formatCpfMask },
    check: ({ cpf }) => ({ cpf: cpfProblem(digitsOf(cpf)) }),
    send: async ({ cpf }) => {
      await api.post('/auth/cpf/verify', { cpf: digitsOf(cpf) });
      toast.success('CPF verificado');
      await onVerified();
    },
    explain: (failure) => ({ cpf: friendlyCpfApiError(failure) }),
  });
