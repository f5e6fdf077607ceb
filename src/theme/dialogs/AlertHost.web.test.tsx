import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { leaveQuestions, showAlert } from '../../platform/alertDialog.web';
import { AlertHost } from './AlertHost.web';

const press = (name: string) => act(async () => fireEvent.press(screen.getByRole('button', { name })));
const titles = () =>
  screen.getAllByRole('header').map(({ props }) => (props as { children: string }).children);

test('what is asked at once is answered one after the other, and leaving a question is no yes', async () => {
  const answers: string[] = [];
  const answer = (text: string) => () => void answers.push(text);
  const ask = (title: string) =>
    showAlert(
      title,
      '',
      [
        { text: 'Não', style: 'cancel', onPress: answer(`${title} não`) },
        { text: 'Sim', onPress: answer(`${title} sim`) },
      ],
      answer(`${title} –`),
    );
  // The app may have something to say before its dialogs are there.
  ask('Sair?');
  render(<AlertHost />);
  act(() => ask('Pausar?'));

  expect(titles()).toEqual(['Sair?']);
  await press('Sim');
  expect(titles()).toEqual(['Pausar?']);
  const beside = screen.getByLabelText('Fechar', { includeHiddenElements: true });
  await act(async () => fireEvent.press(beside));
  expect(answers).toEqual(['Sair? sim', 'Pausar? –']);

  act(() => {
    ask('Excluir?');
    showAlert('Saque bloqueado', '');
    leaveQuestions();
  });
  expect(answers.at(-1)).toBe('Excluir? –');
  expect(titles()).toEqual(['Saque bloqueado']);
});
