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

// The TV account, and the platforms of other companies

export const RESOURCE_INVENTORY_MNG_API = 'inventarioRecursos/v1/';
export const RESOURCE_INVENTORY_MNG_ID = 'resourceInventory';

export const TESSARON_PRODUCT_INVENTORY_API = 'tessaron/inventario/v1/';
export const TESSARON_PRODUCT_INVENTORY_ID = 'tessaronInventory';
export const TESSARON_PRODUCT_ORDER_API = 'tessaron/pedidos/v1/';
export const TESSARON_PRODUCT_ORDER_ID = 'tessaronOrder';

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

export const BILLING_ACCOUNT_API = 'cuentas/v1/billingAccount';
export const BILLING_ACCOUNT_ID = 'billingSettings';

/** Stands between the app and the provider of card payments. */
export const PSP_API = 'pagos/v1/';
export const URL_PSP_ID = 'cardPayment';

export const QMX_CUSTOMER_BILLS_API = 'comparadorFacturas/v1/';
export const QMX_CUSTOMER_BILLS_ID = 'comparedBills';

export const NBA_POMEL_API = 'siguienteAccion/v1/';
export const NBA_POMEL_ID = 'nextBestActions';

export const COMMUNICATION = 'comunicaciones/v1/';
export const COMMUNICATION_ID = 'templateMails';

/** Both what binds a line and what the customer consents to. */
export const AGREEMENT_API = 'acuerdos/v1/';
export const AGREEMENT_SERVICE_ID = 'permanence';
export const AGREEMENT_CONSENT_SERVICE_ID = 'consents';
export const AGREEMENT_MODIFY_SERVICE_ID = 'modifyConsent';

// Outside applications that ask the network about a mobile line

export const BQTS_CATALOG_PURPOUSE_API = 'bqts/catalog/v1/';
export const BQTS_CATALOG_PURPOUSE_ID = 'purposeList';
export const THIRD_PARTY_CONSENT_API = 'thirdParty/v1';
export const THIRD_PARTY_CONSENT_ID = 'thirdPartyConsent';
export const PRIVACY_MANAGEMENT_API = 'privacyManagement/v1/';
export const PRIVACY_MANAGEMENT_ID = 'privacyProfile';
export const PROCESS_FLOW_MANAGEMENT_API = 'processFlowManagement/v1/';

// Offers and the friend plan

export const COMERCIAL_CAMPAIGN_API = 'campanas/v1';
export const COMERCIAL_CAMPAIGN_ID = 'comercialCampaign';

export const FRIEND_PLAN = 'planAmigo/v1';
export const FRIEND_PLAN_ID = 'friendPlanEntries';

// Notifications and toggles

export const NOTIFICATIONS_API = 'notificaciones/v1';
export const NOTIFICATIONS_ID = 'inbox';
export const CONFIG_NOTIFICATIONS_ID = 'notificationChannels';

export const BRIVONA_ENERGY_ID = 'brivonaEnergy';
export const BRIVONA_ENERGY_API = 'energy/v1/customers/';
export const BRIVONA_ENERGY_CONTRACTS = 'contracts';

/** The key under which the toggle file's answer is kept. */
export const FEATURE_TOOGLES = 'featureToggles';

/**
 * Header sets as JSON texts. "customer_document" (and in the API layer's set "appOrBrowser" and "uuid")
 * are filled into a copy for each request; the templates themselves never change.
 */
export const NO_AUTH_HEADER = '{"X-Customer-Document":"customer_document"}';
export const NOT_AUTH_HEADER_TESSARON = '{"X-Channel":"APP"}';
export const HEADER_JWT_QMX = '{"X-Customer-Document":"customer_document"}';
export const HEADER_APIGEE_QMX =
  '{"X-Customer-Document":"customer_document","X-Channel":"appOrBrowser","X-Request-Id":"uuid"}';

/** Whether the fibre reaches a dwelling. */
export const PRODUCT_QUALIFICATION_SERVICE_ID = 'productQualification_';
export const PRODUCT_QUALIFICATION_API = 'productOfferingQualification/v1/';

// The chat: the virtual assistant, and the live agents behind it

export const COMMUNICATON_WITH_WATSON_API = 'assistant/v1/message';
export const COMMUNICATON_WITH_WATSON_ID = 'assistantTurn';
export const REPORT_TO_WATSON_API = 'assistant/v1/report';
export const REPORT_TO_WATSON_ID = 'assistantReport';
export const CHAT_HISTORY_API = 'assistant/v1/history';
export const CHAT_HISTORY_ID = 'chatHistory';
export const COMMUNICATON_WITH_LIVEPERSON = 'agents/v1/';
