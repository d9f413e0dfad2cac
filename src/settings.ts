type StandIns = (() => Promise<typeof import('./core/device/stand-ins')>) | null;

/** On their own, so that the small bundle with the first requests contains no other settings. */
export const database_name = 'marlow_street';
export const api_host = '/api';
export const shop_id = '101';

/**
 * Everything that differs from one shop's build to the next. These are the values of the sample shop, which the local
 * platform serves.
 */
export const settings = {
  app_id: 'com.example.marlowstreet',
  database_name,
  custom_scheme: 'torvanix',

  api_host,
  shop_id,

  shop_name: 'Marlow Street Garage',
  shop_phone: '973-555-0142',
  shop_address: '218 Marlow Street',
  shop_city: 'Maplewood',
  shop_state: 'NJ',
  shop_zip: '07040',

  /** The shop's web site, without a scheme, and the slugs of its locations there. */
  domain_name: 'www.marlowstreet.example',
  location_slugs: ['maplewood', 'south-orange'],

  google_map_url: 'https://maps.google.com/maps',
  apple_map_url: 'https://maps.apple.com/',
  /** Without a key the directions show no map. */
  google_maps_key: '',
  /** The map's id in the same service. */
  google_map_id: '',

  /** Google's sign-in button for browsers, and the keys that verify its tokens. */
  google_identity_url: 'https://accounts.google.com/gsi/client',
  google_keys_url: 'https://www.googleapis.com/oauth2/v3/certs',

  /** An empty id leaves that service out of the build. */
  pushwoosh_app_id: '',
  google_project_number: '',
  google_web_client_id: '',
  google_ios_client_id: '',
  facebook_app_id: '',
  /** Android needs it in addition to the id. */
  facebook_client_token: '',
  apple_client_id: '',
  stripe_publishable_key: '',
  stripe_account: '',
  merchant_identifier: '',

  /** The web sites of the card service and of the providers of instalments. */
  card_service_url: 'https://stripe.com/',
  klarna_url: 'https://www.klarna.com/us/',
  affirm_url: 'https://www.affirm.com/',

  /**
   * Replaces the phone and the outside services on a developer's machine. null leaves this code out of a shop's build.
   */
  stand_ins: (() => import('./core/device/stand-ins')) as StandIns,
};

/** The settings that `npm run phones` writes into the phones' projects. They aren't part of the app's own code. */
export const phone_project = {
  /** Pictures without a background, and the colour behind them. */
  icon: 'src/theme/app-icon.svg',
  start_picture: 'public/assets/imgs/logo.svg',
  color: '#ede6da',

  /** The texts with which an iPhone asks for permissions. */
  reasons: {
    camera: 'Take a picture for your profile or of your vehicle.',
    pictures: 'Choose a picture for your profile or of your vehicle.',
    position: 'Find the shop that is closest to you.',
    calendar: 'Put your visits into your calendar.',
    face: 'Sign in without typing your password.',
  },
};
