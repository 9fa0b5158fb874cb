import { ApiErrorDetailsModel, ApiErrorResponseModel } from './api-error.model';

describe('error parts of backend answers', () => {
  it('have no code until an error part is read, and then the one that counts as missing', () => {
    expect(new ApiErrorResponseModel().deserialize(undefined).code).toBeUndefined();
    expect(new ApiErrorResponseModel().deserialize({ message: 'Respuesta correcta' }).code).toBe(0);
    expect(new ApiErrorResponseModel(200).deserialize({}).code).toBe(200);
    expect(new ApiErrorResponseModel(200).deserialize({ code: 501, infoURL: 'x' })).toMatchObject({
      code: 501,
      infoUrl: 'x',
    });
  });

  it('read one detail for each item, and hold up when the details are no list', () => {
    const error = new ApiErrorDetailsModel().deserialize({
      code: 1,
      details: [{ code: 0, infoURL: '600111222' }, { code: 7 }],
    });
    expect(error.details.map(({ code, infoURL }) => [code, infoURL])).toEqual([
      [0, '600111222'],
      [7, ''],
    ]);
    expect(new ApiErrorDetailsModel().deserialize({ details: null }).details).toEqual([]);
  });
});
