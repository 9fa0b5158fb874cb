import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { provinceNameOf } from '@app/domain/addresses/provinces';
import { DomiqaApiService } from '../client/domiqa-api.service';
import { DomiqaAddressRecord } from '../client/records';
import { capitalizeWords } from '../tables/address-texts';

type Lines = Record<string, string | number | undefined>;

const names = (address: DomiqaAddressRecord): Lines => ({
  'Provincia:': capitalizeWords(provinceNameOf(address.provincia)),
  'Municipio:': capitalizeWords(address.municipio),
  'Población:': capitalizeWords(address.poblacion),
  'Tipo de Vía:': capitalizeWords(address.tipoVia),
  'Nombre de la Vía:': capitalizeWords(address.via),
  'Número:': address.numero === 0 ? 'S/N' : address.numero,
  'Código Postal:': address.codPostal,
});

const codes = (address: DomiqaAddressRecord): Lines => ({
  'Arvato 17:': address.codViaArvato17,
  'Gescal 17:': address.codViaGescal17,
  'INE:': address.codViaINE,
  'Experian:': address.codViaC,
  'Referencia Catastral:': address.refCatastral,
  'Código de Catastro:': address.codCatastro,
});

const cadastre = ({ numInmuebles, numViviendas, numLocales, superficie }: DomiqaAddressRecord): Lines => ({
  'Número Inmuebles:': numInmuebles,
  'Número Viviendas:': numViviendas,
  'Número Locales:': numLocales === -1 ? 'Sin informacion' : numLocales || '',
  'Área Finca:': superficie ? `${superficie} (m2)` : '',
});

const coordinates = ({ latitud, longitud }: DomiqaAddressRecord): Lines => ({
  'Latitud:': latitud ? latitud.toFixed(5) : '',
  'Longitud:': longitud ? longitud.toFixed(5) : '',
});

/** As much of an address's record as the channel wants shown. */
@Component({
  selector: 'domiqa-addressinfo',
  template: `
    @for (block of blocks(); track $index) {
      <dl>
        @for (line of block; track line.label) {
          <div>
            <dt>{{ line.label }}</dt>
            <dd>{{ line.value }}</dd>
          </div>
        }
      </dl>
    }
  `,
  styles: `
    dl {
      margin: 0;
      columns: 17rem;
      column-gap: var(--space-xl);
      font-size: var(--text-s);
      line-height: 1.7;
    }

    dl + dl {
      margin-top: var(--space-s);
      padding-top: var(--space-s);
      border-top: 1px solid var(--line);
    }

    div {
      display: flex;
      flex-wrap: wrap;
      justify-content: space-between;
      column-gap: var(--space-s);
    }

    dt {
      color: var(--ink-soft);
    }

    dd {
      margin: 0 0 0 auto;
      font-weight: 600;
    }
  `,
  host: { '[hidden]': '!blocks().length' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DomiqaAddressInfoComponent {
  readonly address = input.required<DomiqaAddressRecord>();
  private readonly config = inject(DomiqaApiService).canalConfig;

  protected readonly blocks = computed(() => {
    const { formulario_alternativo, ver_codigos, ver_catastro, longitud_latitud } = this.config;
    return [
      formulario_alternativo !== 'FAST' && names,
      ver_codigos && codes,
      ver_catastro && cadastre,
      longitud_latitud && coordinates,
    ]
      .filter((linesOf) => !!linesOf)
      .map((linesOf) =>
        Object.entries(linesOf(this.address())).map(([label, value]) => ({ label, value: String(value ?? '') || '-' })),
      );
  });
}
