import { inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Flows } from '@app/cms/flow/flow';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { readOptionForm } from '@app/cms/option-form/option-form';
import { give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { pick, type } from '@testing/form-input';
import { renderBlock } from '@testing/render-block';
import { EndUnsubscribeServiceComponent } from './end-unsubscribe-service/end-unsubscribe-service.component';
import { LeaveAnswers, leaveFlow, leaveReasonParam } from './unsubscribe-service/leave-answers';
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

  const askedLess = new LeaveAnswers({ reasons, operators, prices: readOptionForm(jsonField, '') });
  askedLess.reason.set([offer]);
  askedLess.operator.set([operators.listOptions[0]]);
  expect(askedLess.request()).toMatchObject({ reason: 'Oferta', wzqMarca: 'Altavia' });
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

  const customer = {
    lines: [
      { kind: 'landline' as const, number: '910111222' },
      { kind: 'mobile' as const, number: '600111222' },
    ],
    customer: { telephoneNumber: [{ number: '600999888' }] },
  };

  it('hands the lines in the order of the taps to the page of the second step', async () => {
    const block = await renderBlock(UnsubscribeServiceComponent, { module, customer });
    await pick(block, '600 111 222', '910 111 222');
    await block.tap('Seguir');
    expect(block.page.stack.push).toHaveBeenCalledOnce();
    expect(TestBed.inject(Flows).find(leaveFlow)?.record().lines).toEqual(['600111222', '910111222']);
    expect(TestBed.inject(NavigationProvider).readSharedNavParams(leaveReasonParam)).toBe(true);
  });

  async function send() {
    const [reasons, operators, prices] = ['r', 'o', 'p'].map((id) => readOptionForm(jsonField, id));
    const answers = new LeaveAnswers({ reasons, operators, prices });
    const block = await renderBlock(UnsubscribeServiceComponent, {
      module,
      customer,
      before: () => inject(Flows).begin(leaveFlow, { lines: ['600111222', '910111222'], answers }),
      params: [give(leaveReasonParam, true)],
    });
    await pick(block, 'Mudanza');
    await block.tap('Pedir');
    return { ...block, answers };
  }

  it('names the lines, is never sent twice, and says that it was received where the end page fails', async () => {
    const { server, page, tap, answer, text } = await send();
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
    expect(text()).toMatch(/^Hemos recibido tu solicitud/);
    expect(text()).not.toContain('Pedir');
    // The lines beneath, from which it could be sent again.
    expect(page.leave).toHaveBeenCalledOnce();

    await tap('Ver la solicitud');
    server.verify();
    expect(page.followLink).toHaveBeenCalledTimes(2);
    expect(page.leave).toHaveBeenCalledTimes(2);
  });

  it('keeps lines and reason after an answer without a result', async () => {
    const { answer, alerts, page, answers, element } = await send();
    await answer({ error: { code: 0 } });
    expect([alerts, page.followLink.mock.calls]).toEqual([['Falló'], []]);
    expect([answers.request(), element.querySelectorAll(':checked').length]).toEqual([{ reason: 'Mudanza' }, 1]);
  });

  it('shows the error text without any reasons', async () => {
    const { text } = await renderBlock(UnsubscribeServiceComponent, { module: { ...module, idFormReasons: 'x' } });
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
