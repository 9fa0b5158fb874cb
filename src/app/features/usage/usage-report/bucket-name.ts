/** Names of buckets, their kinds of usage, and the ids of the counters that show them. */
export enum BucketName {
  DATOS = 'datos',
  DEPOSTMB = 'DepostMB',
  B100MB = 'B100MB',
  VOZ = 'voz',
  BONO = 'bono',
  SMS = 'sms',
  ILIMITED = 'TPSinLimite',
  CESION = 'MBCesion',
  DATOS_ILIMITADOS = 'DatosIlimitados',
  BONO_MOVIL = 'BONO_MOVIL',
  BONO_ALWAYS_CONNECTED = 'BComp10GB',
  BONO_ILIMITED = 'TPIlimitado',
  BONO_DATOS_ILIMTADO = 'BonoDatosIlimitado',
  WORLD = 'Mundo',
  UK_VOICE_DAILY = 'Vozdia',
  UK_VOICE_WEEKLY = 'Vozsem',
  UK_DATA_DAILY = 'Datodia',
  UK_DATA_WEEKLY = 'Datosem',
  WORLD_VOICE = 'Mundo Voz',
  WORLD_DATA = 'Mundo Datos',
  UK_DATA = 'Reino Unido Datos',
  UK_VOICE = 'Reino Unido Voz',
  BONO_VOZ_ILIMITADO = 'BonoVozIlimitado',
  TPBAM = 'TPBAM',
}

/** Counters that stand in for a kind of usage of which the report has none. */
export enum DefaultCounterId {
  DEFAULT = 'default',
  DEFAULTMB = 'defaultMB',
  DEFAULTDM = 'defaultDM',
  DEFAULTMIN = 'defaultMIN',
}
