import { Service } from '@angular/core';

import { version } from '../../../package.json';
import { settings } from '../../settings';
import { api_url, location_url, shop_url } from '../server/request';
import { link_paths } from './link-paths';

/** The configuration of this build. Only the address of the location's actions changes during a run. */
@Service()
export class ConstantService {
  readonly API_URL = api_url;
  readonly SHOP_ID = settings.shop_id;
  /** Base address of the chosen location's actions; empty until a location is chosen. */
  APP_DATA_API_URL = '';
  readonly APP_DATA_MAIN_API_URL = shop_url;

  readonly SHOP_NAME = settings.shop_name;
  readonly SHOP_PHONE = settings.shop_phone;
  readonly SHOP_ADDRESS = settings.shop_address;
  readonly SHOP_CITY = settings.shop_city;
  readonly SHOP_STATE = settings.shop_state;
  readonly SHOP_ZIP = settings.shop_zip;
  readonly DOMAIN_NAME = settings.domain_name;
  readonly LANDING_PAGE = `${settings.domain_name}?pt=m`;
  readonly body_class = `plim_${this.SHOP_ID}`;

  readonly google_web_client_id = settings.google_web_client_id;

  readonly current_plim_version = version;
  readonly custom_scheme = settings.custom_scheme;
  readonly android_status_bar_background_color = '#000000';

  readonly link_paths = link_paths(settings.location_slugs);

  choose_location(id: string): void {
    this.APP_DATA_API_URL = location_url(id);
  }
}
