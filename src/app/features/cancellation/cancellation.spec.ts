import { readOptionForm } from '@app/cms/option-form/option-form';
import { give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { pick, type } from '@testing/form-input';
import { renderBlock } from '@testing/render-block';
import { EndUnsubscribeServiceComponent } from './end-unsubscribe-service/end-unsubscribe-service.component';
import { LeaveAnswers } from './unsubscribe-service/leave-answers';
import { UnsubscribeServiceComponent } from './unsubscribe-service/unsubscribe-service.component';

const radio = (...values: string[]) => ({ optionForm: 'radio', listOptions: values.map((value) => ({ value })) });
const jsonField = {
  configForms: { r: radio('Mudanza', 'Oferta', 'Otro'), o: radio('Altavia', 'Uno más'), p: radio('10 €') },
};

it('a reason to leave is complete when every question that it brings up has its answer', () => {
  const [reasons, operators, prices] = ['r', 'o', 'p'].map((id) => readOptionForm(jsonField, id));
  const [moving, offer, other] = reasons.listOptions;
  const answers = new LeaveAnswers({ reasons, operators, prices });

  answers.reason.set([other]);
  answers.comments.set(' ');
  expect(answers.request()).toBeUndefined();
  answers.comments.set('Porque sí');
  expect(answers.request()).toEqual({ reason: 'Otro', reasonDetail: 'Porque sí' });

  answers.reason.set([offer]);
  answers.operator.set([operators.listOptions[0]]);
  expect(answers.request()).toBeUndefined();
  answers.price.set(prices.listOptions);
  expect(answers.request()).toMatchObject({ reasonDetail: '', wzqMarca: 'Altavia', wzqReasonSubdetail: '10 €' });
  answers.operator.set([operators.listOptions[1]]);
  expect(answers.request()).toBeUndefined();
  answers.commentsOperator.set('Nubetel');
  expect(answers.request()).toMatchObject({ reasonDetail: 'Nubetel', wzqMarca: 'Nubetel' });

  answers.reason.set([moving]);
  expect(answers.request()).toEqual({ reason: 'Mudanza' });
});

describe('the request to cancel', () => {
  const module = {
    jsonField,
    idFormReasons: 'r',
    idFormOperators: 'o',
    idFormPrices: 'p',
    btnProgress: 'Seguir',
    btnSend: 'Pedir',
    btnComeBack: 'Atrás',
    msgError: 'Falló',
  };

  async function send() {
    const block = await renderBlock(UnsubscribeServiceComponent, {
      module,
      customer: {
        lines: [
          { kind: 'landline', number: '910111222' },
          { kind: 'mobile', number: '600111222' },
        ],
        customer: { telephoneNumber: [{ number: '600999888' }] },
      },
    });
    await pick(block, '600 111 222', '910 111 222');
    await block.tap('Seguir');
    await pick(block, 'Mudanza');
    await block.tap('Pedir');
    return block;
  }

  it('names the lines, is never sent twice, and leaves once the end page has opened', async () => {
    const { server, page, tap, answer } = await send();
    page.followLink.mockRejectedValueOnce(new Error('no page'));
    const post = server.expectOne(() => true);
    expect(post.request.body).toEqual({
      id: '',
      name: 'BAJA_ANTICIPADA',
      reason: 'Mudanza',
      reasonDetail: '-',
      wzqMarca: '',
      wzqReasonSubdetail: '',
      telephoneNumber: [{ id: '600111222,910111222', number: '600999888' }],
    });
    post.flush({ result: 'OK', error: { code: 0, description: 'I1' } });
    await answer({});
    expect(page.leave).not.toHaveBeenCalled();

    await tap('Pedir');
    server.verify();
    expect(page.followLink).toHaveBeenCalledTimes(2);
    expect(page.leave).toHaveBeenCalledOnce();
  });

  it('keeps the lines and the reason after any result but "OK", also through a step back', async () => {
    const block = await send();
    const { answer, alerts, tap, element, page, server } = block;
    await answer({ error: { code: 0 } });
    expect(alerts).toEqual(['Falló']);
    expect(page.followLink).not.toHaveBeenCalled();

    await tap('Atrás');
    expect(element.querySelectorAll(':checked')).toHaveLength(2);
    await pick(block, '910 111 222');
    await tap('Seguir');
    await tap('Pedir');
    expect(server.expectOne(() => true).request.body).toMatchObject({
      reason: 'Mudanza',
      telephoneNumber: [{ id: '600111222' }],
    });
  });

  it('shows the error text when a form is missing', async () => {
    const { text } = await renderBlock(UnsubscribeServiceComponent, { module: { ...module, idFormPrices: 'x' } });
    expect(text()).toBe('Falló');
  });
});

describe('the end of the request', () => {
  const module = {
    btnLiteralEdit: 'Cambiar',
    btnLiteralSave: 'Guardar',
    literalErrorFormatNumber: 'Nueve cifras',
    titleAlertUpdateNumber: 'Guardado',
    titleAlertError: 'Falló',
  };

  it.each([
    ['I1', [{ id: 'I1', name: 'BAJA_ANTICIPADA', telephoneNumber: [{ number: '910111222' }] }], 'Guardado'],
    ['', [], 'Falló'],
  ])('with the id "%s" takes a valid number, tells how it went and closes', async (id, expected, notice) => {
    const { idUnsubscribeUpdate, phoneNumberUnsubscribe } = SharedNavParamKey;
    const params = [give(idUnsubscribeUpdate, id), give(phoneNumberUnsubscribe, '600999888')];
    const block = await renderBlock(EndUnsubscribeServiceComponent, { module, params });
    expect(block.text()).toBe('600 999 888 Cambiar');
    await block.tap('Cambiar');
    await type(block, '91011');
    await block.tap('Guardar');
    expect(block.text()).toContain('Nueve cifras');

    await type(block, '910111222');
    await block.tap('Guardar');
    const bodies: unknown[] = [];
    await block.answer((post) => {
      bodies.push(post.request.body);
      post.flush({ result: 'OK' });
    });
    expect([bodies, block.alerts]).toEqual([expected, [notice]]);
    expect(block.page.leave).toHaveBeenCalledOnce();
  });
});
