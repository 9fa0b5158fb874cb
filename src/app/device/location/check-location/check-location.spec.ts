import { ModalProvider } from '@app/shell/overlays/modal.provider';
import { renderBlock } from '@testing/render-block';
import { usePhone } from '@testing/phone';
import { checkLocation } from './check-location.component';

async function show(inputs: Record<string, unknown>) {
  const phone = usePhone();
  const closeModalById = vi.fn();
  const okHandler = vi.fn();
  const cancelHandler = vi.fn();
  const { element } = await renderBlock(checkLocation, {
    inputs: { id: 'weplanID', textButton1: 'Permitir', textButton2: 'Ahora no', okHandler, cancelHandler, ...inputs },
    providers: [{ provide: ModalProvider, useValue: { closeModalById } }],
  });
  const buttons = [...element.querySelectorAll('button')];
  const tap = async (label: string) => {
    buttons.find(({ textContent }) => textContent === label)!.click();
    // Checked before anything is awaited, so the modal has to close within the click itself and
    // not after the phone's answer.
    expect(closeModalById).toHaveBeenCalledExactlyOnceWith('weplanID');
    // Lets pending promise callbacks run first, or the counts would be taken before the answer is
    // dealt with.
    await new Promise((resolve) => setTimeout(resolve));
    const enabled = phone.argsOf('WeplanSdk', 'enableSdk').length;
    return [enabled, okHandler.mock.calls.length, cancelHandler.mock.calls.length];
  };
  return { phone, tap, labels: buttons.map(({ textContent }) => textContent) };
}

describe('checkLocation', () => {
  // A broken answer is neither a yes nor a no: no handler runs, though the modal has closed.
  it.each([
    ['granted', true, [1, 1, 0]],
    ['refused', false, [0, 0, 1]],
    ['broken', new Error('KO'), [0, 0, 0]],
  ])('closes at once and goes on when the location is %s', async (_what, answer, outcome) => {
    const { phone, tap } = await show({});
    phone.answer('CheckPermissionPlugin', 'location', answer);
    expect(await tap('Permitir')).toEqual(outcome);
  });

  it('asks for nothing when the customer declines', async () => {
    const { phone, tap } = await show({});
    // The last zero matters: cancelHandler stands for a refusal on the phone, not for this button.
    expect(await tap('Ahora no')).toEqual([0, 0, 0]);
    expect(phone.argsOf('CheckPermissionPlugin')).toEqual([]);
  });

  it('has one button when the editors name it', async () => {
    expect((await show({ textButtonDefault: 'Entendido' })).labels).toEqual(['Entendido']);
  });
});
