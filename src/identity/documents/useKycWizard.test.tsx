/*
 * Drives the identity wizard through its screen, from an empty or saved draft to the upload and
 * its failures. Picker, resizer, local files and the api are replaced, and the set called files
 * plays the phone's disk: photo and picked add to it, the mocked delete takes from it, and the
 * check for lost photos reads it. A test can therefore tell at its end which photos are left. Each
 * one opens the screen, presses buttons by their labels and then looks at posts, texts and files.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { openScreen } from '../../../tests/helpers/openScreen';
import { resizeImage } from '../../platform/imageResize';
import * as localFiles from '../../platform/localFiles';
import * as picker from '../../platform/photoPicker';
import { removeItem, setItem } from '../../platform/storage';
import { api } from '../../services/api';
import { useAuthStore } from '../../store/auth.store';
import { useToastStore } from '../../store/toast.store';
import type { UserRecord } from '../../store/userRecord';
import { KycDocumentWizard } from './KycDocumentWizard';
import { KycWizardFooter } from './KycWizardFooter';
import { useKycWizard } from './useKycWizard';

jest.mock('../../platform/imageResize');
jest.mock('../../platform/localFiles');
jest.mock('../../platform/photoPicker');
jest.mock('../../services/api', () => ({ api: { post: jest.fn() } }));

/**
 * Has to be the key that the wizard restores from, or the drafts given to open would not be found.
 */
const DRAFT_KEY = 'kyc_document_draft_v1';
const files = new Set<string>();
const post = jest.mocked(api.post);
const onSent = jest.fn();
const onConflict = jest.fn(async () => undefined);
const onResumed = jest.fn();

/**
 * Funnel events go through the same post, so the path sorts them out.
 */
const sentForms = () => post.mock.calls.filter(([path]) => path === '/kyc/documents');
/**
 * The second argument is the slot, so this lists the slots in the order in which they were
 * attached.
 */
const sentPhotos = () => jest.mocked(localFiles.appendFileToForm).mock.calls.map(([, name]) => name);
/**
 * Lays the file on the pretended disk and describes it as a prepared photo. With 1000 bytes it is
 * far below the soft limit, so one encode is enough.
 */
const photo = (uri: string) => {
  files.add(uri);
  const size = { bytes: 1000, width: 3, height: 2, edge: 3 };
  return { uri, mime: 'image/jpeg', filename: 'front.jpg', previewable: true, ...size };
};
/**
 * It carries no file, so its header is read as empty, and only the name and mime are left to tell
 * what kind of picture it is.
 */
const picked = (uri: string): picker.PickedPhoto => {
  files.add(uri);
  return { uri, width: 4000, height: 3000, mime: 'image/jpeg', filename: 'IMG_1.jpg' };
};

function Screen() {
  const wizard = useKycWizard({ status: null, onSent, onConflict, onResumed });
  return (
    <>
      <KycDocumentWizard wizard={wizard} />
      <KycWizardFooter wizard={wizard} />
    </>
  );
}

async function open(draft?: object) {
  // Stored before the screen opens, because the wizard restores its draft on opening.
  if (draft) await setItem(DRAFT_KEY, JSON.stringify({ v: 1, savedAt: Date.now(), ...draft }));
  await openScreen('KYC', Screen);
  // An empty act lets the promises of the restore settle before the first press.
  await act(async () => undefined);
}
/**
 * The async act also waits for work that the press sets off, so checks can follow directly. The
 * cast only satisfies the types; radio is passed as well.
 */
const press = (name: string, role = 'button') =>
  act(async () => fireEvent.press(screen.getByRole(role as 'button', { name })));

beforeEach(async () => {
  // Keeps the warning of a failed upload out of the output, while its calls can still be read.
  jest.spyOn(console, 'warn').mockImplementation();
  files.clear();
  await removeItem(DRAFT_KEY);
  // The upload compares the signed-in id before and after its waits, so a test that puts in
  // another id midway plays a change of player.
  useAuthStore.setState({ user: { id: 'ana' } as UserRecord });
  useToastStore.setState({ toasts: [] });
  // Set anew each time, because some tests below replace it with a post that fails, and that would
  // last into the next test.
  post.mockImplementation(async () => ({}) as never);
  jest.mocked(localFiles.localFileExists).mockImplementation(async (uri) => files.has(uri));
  jest.mocked(localFiles.deleteCachedFile).mockImplementation((uri) => void files.delete(uri));
  // The new name holds the old one, which shows from which original an encode was made.
  jest.mocked(resizeImage).mockImplementation(async (uri) => photo(`${uri} written anew`));
  jest.mocked(picker.requestCameraPermission).mockResolvedValue(true);
  jest.mocked(picker.takePendingPhoto).mockResolvedValue(null);
});

test('from the choice to the upload, after which no photo is left', async () => {
  await open();
  await press('Próximo');
  expect(screen.getByText('Escolha o tipo de documento')).toBeVisible();
  await press('CNH (Habilitação)', 'radio');
  await press('Próximo');
  // Null stands for a camera that gives no picture: nothing is stored, and the next step still
  // asks for the front.
  jest.mocked(picker.takePhoto).mockResolvedValueOnce(null);
  await press('Tirar foto: Frente');
  await press('Próximo');
  expect(screen.getByText('Falta a frente do documento')).toBeVisible();
  jest.mocked(picker.pickPhoto).mockResolvedValueOnce(picked('front'));
  await press('Abrir galeria: Frente');
  await press('Próximo');
  jest.mocked(picker.takePhoto).mockResolvedValueOnce(picked('selfie'));
  await press('Tirar selfie: Selfie');
  expect(picker.takePhoto).toHaveBeenLastCalledWith('front');
  // The picked originals are gone as soon as their encodes are kept.
  expect([...files]).toEqual(['front written anew', 'selfie written anew']);
  await press('Enviar');
  expect(sentPhotos()).toEqual(['front', 'selfie']);
  expect(onSent).toHaveBeenCalledTimes(1);
  // The onSent given here does nothing, so it is the wizard that has removed the photos.
  expect(files).toEqual(new Set());
});

test('a refused camera leads to the settings until it is allowed', async () => {
  await open({ docType: 'RG' });
  // Refuses once only; the second press gets the permission set in beforeEach, and the way to the
  // settings disappears.
  jest.mocked(picker.requestCameraPermission).mockResolvedValueOnce(false);
  await press('Tirar foto: Frente');
  expect(picker.takePhoto).not.toHaveBeenCalled();
  expect(screen.getByText('Abrir configurações')).toBeVisible();
  await press('Tirar foto: Frente');
  expect(screen.queryByText('Abrir configurações')).toBeNull();
});

test('a picture that was taken while the system had stopped the app finds its place', async () => {
  // The picture does not say where it belongs. The pendingSlot of the draft puts it under
  // cpf_document.
  jest.mocked(picker.takePendingPhoto).mockResolvedValue(picked('cpf'));
  await open({ docType: 'RG', front: photo('front'), selfie: photo('selfie'), pendingSlot: 'cpf_document' });
  await press('Enviar');
  // The order is that of the slots and not of arrival: the restored picture came last and goes out
  // second.
  expect(sentPhotos()).toEqual(['front', 'cpf_document', 'selfie']);
});

test('with a driving licence no photo of the CPF goes out', async () => {
  await open({ docType: 'RG', front: photo('front'), cpfDocument: photo('cpf'), selfie: photo('selfie') });
  await press('Voltar');
  await press('Voltar');
  await press('CNH (Habilitação)', 'radio');
  // Choosing the other type deletes the CPF photo at once, before anything is sent; the other two
  // are kept.
  expect(files).toEqual(new Set(['front', 'selfie']));
  await press('Próximo');
  expect(screen.queryByText('Foto do CPF (opcional)')).toBeNull();
});

// The first failure is an empty object: it has neither a status nor a sign of a timeout, so it
// counts as a lost line.
test.each([
  ['of a lost line', 'NETWORK', {}, 'Sem conexão. Verifique a internet e tente novamente.'],
  [
    'of the size',
    'PAYLOAD_TOO_LARGE',
    { response: { status: 413 } },
    'As fotos ficaram grandes demais. Escolha imagens menores e tente novamente.',
  ],
])('an upload that fails because %s can be tried again', async (_, code, failure, words) => {
  await open({ docType: 'RG', front: photo('front'), selfie: photo('selfie') });
  // Only the documents fail, while funnel events still get through.
  post.mockImplementation((path) =>
    path === '/kyc/documents' ? Promise.reject(failure) : Promise.resolve({} as never),
  );
  await press('Enviar');
  expect(screen.getAllByText(words)[0]).toBeVisible();
  await press('Enviar');
  expect(sentForms()).toHaveLength(2);
  // The failure holds the photos, and is nothing for a log.
  expect(jest.mocked(console.warn).mock.calls.flat()).toEqual(['Upload error:', code, 'Upload error:', code]);
  // Two failed tries have deleted nothing, so a third could start from the same photos.
  expect(files).toEqual(new Set(['front', 'selfie']));
});

test('documents never go out under the name of another player', async () => {
  await open({ docType: 'RG', front: photo('front'), selfie: photo('selfie') });
  // The upload notes the sender first and then waits for this check, so the player changes in
  // between. The comparison before sending notices it, and the photos are deleted instead of
  // posted.
  jest.mocked(localFiles.localFileExists).mockImplementation(async () => {
    useAuthStore.setState({ user: { id: 'bia' } as UserRecord });
    return true;
  });
  await press('Enviar');
  expect(sentForms()).toEqual([]);
  expect(files).toEqual(new Set());
});

test('a late answer leaves alone what the next player has laid down', async () => {
  await open({ docType: 'RG', front: photo('front'), selfie: photo('selfie') });
  // Here the change comes later, while the post is under way: the form has gone out, and a new
  // draft lies in storage before the answer arrives. The upload compares the ids once more and
  // stops, so the cleaning up after a success does not touch that draft.
  post.mockImplementation(async (path) => {
    if (path !== '/kyc/documents') return {} as never;
    useAuthStore.setState({ user: { id: 'bia' } as UserRecord });
    await setItem(DRAFT_KEY, JSON.stringify({ v: 1, savedAt: Date.now(), front: photo('of bia') }));
    return {} as never;
  });
  await press('Enviar');
  expect(sentForms()).toHaveLength(1);
  expect(files).toContain('of bia');
});

test('when the server has documents already, what it says of them counts', async () => {
  await open({ docType: 'RG', front: photo('front'), selfie: photo('selfie') });
  const error = 'Seus documentos já estão em revisão.';
  // Funnel events are rejected too, which changes nothing here, since trackKycFunnel catches its
  // own errors.
  post.mockRejectedValue({ response: { status: 409, data: { error } } });
  await press('Enviar');
  // A 409 is told in a toast and not as trouble on the screen, and then onConflict is called.
  expect(useToastStore.getState().toasts).toMatchObject([{ message: error }]);
  expect(onConflict).toHaveBeenCalledTimes(1);
  expect(screen.getByText('Tire uma selfie')).toBeVisible();
});

test('a photo that the system has cleared away meanwhile is asked for again', async () => {
  await open({ docType: 'RG', front: photo('front'), selfie: photo('selfie') });
  // Removed only after the draft was restored, so it is the check at sending that finds the loss.
  files.delete('selfie');
  await press('Enviar');
  expect(sentForms()).toEqual([]);
  expect(screen.getAllByText('Anexe a foto de novo.')[0]).toBeVisible();
  // The draft is kept without the lost photo, so the wizard names the selfie as missing beside the
  // notice.
  expect(screen.getByText('Falta a selfie')).toBeVisible();
});
