import { readAddress, readDwelling } from '@app/features/address-component/client/records';
import { DomiqaSelectedAddressModel } from '@app/features/address-component/client/selected-address.model';
import { JsonRecord } from '@app/shell/json/read-json';

/** As the address register answers it. */
export const mayorJson = {
  codVia: 7,
  codMun: 8019,
  codPob: 28079000101,
  municipio: 'MADRID',
  poblacion: 'MADRID',
  tipoVia: 'CALLE',
  via: 'MAYOR',
  numero: 5,
  codPostal: '28013',
  codViaArvato: '28079000002',
  codViaGescal: '280790000002',
  codViaC: 'C2',
};

export const mayor = readAddress(mayorJson, 'Madrid', 0);

/** A door on the third floor of Calle Mayor 5, as the search hands it to its host. `more` are codes with their texts. */
export function selectedDoor(door = 'B', address = mayor, more: JsonRecord = {}): DomiqaSelectedAddressModel {
  const dwelling = readDwelling({
    ...more,
    gescal37: `G 3/${door}`,
    planta: '003',
    planta_TR: '3',
    mano2: door,
    mano2_TR: door,
  });
  return new DomiqaSelectedAddressModel({ address, dwelling });
}
