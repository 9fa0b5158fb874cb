/**
 * Where each backend resource lives, below the base address of its endpoint, and the id that names its
 * cached answers, its stored samples and its mock switch. The sandbox server imports this file too, so
 * keep it free of other imports.
 *
 * A base path ends in "/" exactly where the requests add their own path without one. An id never stands
 * inside another one: answers are dropped by "every key that contains this id".
 */

/** The brand as a path segment or a query value. */
export const MICROSERVICES_BRAND = 'brivona';

// Sign-in and credentials

/** "$1" is the brand. Requests to this path go without the session cookie, so the sign-in address must not hold it. */
export const LOGADO_UNICO_API = 'accesoUnico/v1/$1';
export const LOGADO_UNICO_ID = 'accesoUnico';

export const SSO_API = 'cifrado/v1';
export const SSO_ID = 'cifrado';

export const QMX_JWT_TOKEN_API = 'jwt/v1/token';
export const QMX_JWT_TOKEN_ID = 'jwtToken';

export const CREDENTIAL_API = 'credenciales/v1/';
export const CREDENTIAL_ID = 'credenciales';
/** GET on the public endpoint: the mobile lines and the e-mail address of the document "$1". */
export const CREDENTIAL_CONTACTS_PATH = `${CREDENTIAL_API}${MICROSERVICES_BRAND}/msisdns?doc=$1`;
/** GET on the public endpoint: who is signed in at the login hub. */
export const LOGIN_HUB_USER_PATH = 'accesoHub/v1/getuser';

export const MICCREDENTIAL_API = 'credencialesTv/v1/';
export const MICCREDENTIAL_ID = 'claveTv';

export const TOKEN_MANAGEMENT_API = 'gestionTokens/v1/';
export const TOKEN_MANAGEMENT_ID = 'gestionTokens';

export const QMX_TOKEN_VALIDATION_API = 'validacionToken/v1/';
export const QMX_TOKEN_VALIDATION_ID = 'validacionToken';

export const QMX_TOKEN_VALIDATION_ESIM_API = 'claveEsim/v1/';
export const QMX_TOKEN_VALIDATION_ESIM_ID = 'claveEsim';

export const VRM_LOGIN_HUB_API = 'segundoFactor/v1';
export const VRM_LOGIN_HUB_ID = 'segundoFactor';

// The customer

export const CUSTOMER_VIEW_API = 'vistaCliente/v1';
export const CUSTOMER_VIEW_SERVICE_ID = 'customerView';

export const CUSTOMER_VIEW_KOV7R_API = 'vistaPlazos/v1';
export const CUSTOMER_VIEW_KOV7R_SERVICE_ID = 'instalmentView';
export const CUSTOMER_VIEW_PEXA_API = 'vistaTelevision/v1';
export const CUSTOMER_VIEW_SERVICE_ID_TV = 'contractedTvChannels';

export const CUSTOMER_MANAGEMENT_API = 'gestionCliente/v1/';
export const CUSTOMER_MANAGEMENT_WZQ_CUSTOMER_SERVICE_ID = 'customerRecord';

export const MASSIVE_PROFILE_API = 'perfilMasivo/v1';
export const MASSIVE_PROFILE_SERVICE_ID = 'massiveProfile';

export const ACTIVATION_CONFIGURATION_API = 'configuracionServicios/v1';
export const ACTIVATION_CONFIGURATION_SERVICE_ID = 'lineServices';

export const PLAN_DETAIL_API = 'fichaTarifa/v1';
export const PLAN_DETAIL_API_PREVIEW = 'fichaTarifaPrevia/v1/';
export const PLAN_DETAIL_API_SERVICE_ID = 'planDetail';

export const INTERACTION_API = 'interacciones/v1/';
export const INTERACTION_SERVICE_ID = 'interaction';

export const TROUBLE_TICKET_API = 'incidencias/v1/troubleTicket';
export const TROUBLE_TICKET_ID = 'troubleTicket';

export const TEST_MANAGEMENT_API = 'pruebasServicio/v1/';
export const DRUNOL_TEST_PATH = 'servicetestmanagement/v1/serviceTest';
export const TEST_MANAGEMENT_ID = 'serviceTests';

// Addresses and the customer's papers

/** Searches towns, streets and numbers. */
export const ADDRESS_API = 'callejero/v1/';
/** Normalises a whole address and knows its codes. */
export const MICADDRESS_API = 'direcciones/v1/';
export const MICADDRESSHEAVY_API = 'coordenadas/v1/';
export const ADDRESS_SERVICE_ID = 'streetRegister';

export const DOCUMENTATION_API = 'documentacion/v1/document';
export const DOCUMENTATION_SERVICE_ID = 'customerPapers';

// The catalogue

export const PRODUCT_CATALOG_API = 'catalogo/v1';
export const PRODUCT_SPECIFICATION_SERVICE_ID = 'productSpecification_';
export const PRODUCT_SPECIFICATION_V2_SERVICE_ID = 'specificationView';
export const PRODUCT_OFFERING_SERVICE_ID = 'productOffering_';
export const PRODUCT_OFFERING_RATES_SERVICE_ID = 'offeringRates';

export const PRODUCT_INVENTORY_API = 'inventario/v1';
export const PRODUCT_INVENTORY_SERVICE_ID = 'productInventory';

export const PRODUCT_INVENTORY_MNG_API = 'inventarioProvision/v1/';
export const PRODUCT_INVENTORY_MNG_PROVISIOM_ID = 'provisionRecords';

export const DEVICE_CATALOG_API = 'catalogoDispositivos/v1/';
export const DEVICE_CATALOG_ID = 'deviceCatalog';

// Orders

export const PRODUCT_ORDERING_SERVICE_ID = 'productOrders';
export const PRODUCT_ORDERING_API = 'pedidos/v1/';
export const PRODUCT_ORDERING_PUT_SERVICE_ID = 'orderChange';

export const PRODUCT_ORDERING_MNG_API = 'gestionPedidos/v1/';
export const PRODUCT_ORDERING_MNG_SERVICE_ID = 'orderManagement';

export const MICREPOSITORYBV_API = 'actosComerciales/v1/';
export const MICREPOSITORYBV_ID = 'commercialAct';
export const NOTIFYPENDINGDOCUMENT_API = 'documentosPendientes/v1/';
export const NOTIFYPENDINGDOCUMENT_ID = 'pendingDocumentStatus';

export const GEOGRAPHIC_API = 'geografia/v1/';
export const GEOGRAPHIC_SERVICE_ID = 'deliverySites';

// Usage

export const BUCKET_BALANCE_API = 'saldoBonos/v1';
export const USAGE_REPORT_SERVICE_ID = 'usageReport';

export const DETAILED_USAGE_API = 'detalleConsumo/v1';
export const DETAILED_USAGE_SERVICE_ID = 'detailedUsage';

// Invoices and agreements

/** Ends within the query: more parameters follow with "&". */
export const CUSTOMER_BILL_API = `facturas/v1/customerBill?brand=${MICROSERVICES_BRAND}`;
export const CUSTOMER_BILL_MANAGEMENT_SERVICE_ID = 'customerBill';
export const CUSTOMER_BILL_MANAGEMENT_PAYMENT_SATUS_SERVICE_ID = 'withPaymentState';

/** A bill's files and every other document of the customer, by id and category. */
export const DOWNLOAD_INVOICE_API = 'descargas/v1/document/';
export const DOWNLOAD_INVOICE_SERVICE_ID = 'invoiceFile';

/** Both what binds a line and what the customer consents to. */
export const AGREEMENT_API = 'acuerdos/v1/';
export const AGREEMENT_SERVICE_ID = 'permanence';
export const AGREEMENT_CONSENT_SERVICE_ID = 'consents';

// Notifications and toggles

export const NOTIFICATIONS_API = 'notificaciones/v1';
export const NOTIFICATIONS_ID = 'inbox';
export const CONFIG_NOTIFICATIONS_ID = 'notificationChannels';

/** The key under which the toggle file's answer is kept. */
export const FEATURE_TOOGLES = 'featureToggles';

/**
 * Header sets as JSON texts. "customer_document" (and in the API layer's set "appOrBrowser" and "uuid")
 * are filled into a copy for each request; the templates themselves never change.
 */
export const NO_AUTH_HEADER = '{"X-Customer-Document":"customer_document"}';
export const NO_AUTH_HEADER_CREDENTIAL_TOKENMANAGER = '{"X-Customer-Document":"customer_document","X-Channel":"APP"}';
export const HEADER_JWT_QMX = '{"X-Customer-Document":"customer_document"}';
export const HEADER_APIGEE_QMX =
  '{"X-Customer-Document":"customer_document","X-Channel":"appOrBrowser","X-Request-Id":"uuid"}';
