/*
 * Defines, for each kind of row option, the text, icon and colour to show and the action to run on
 * the tapped row. The actions hold no logic of their own: they pass the row's id to the services
 * for navigation, changes, connections or record search. A list looks up the entries it needs in
 * `all` by their `RowOption` key.
 */
import { inject, Service } from '@angular/core';

import { RecordSearch } from '../../signup_steps/shared/record-search';
import type { VehicleListItem } from '../actions';
import { VehicleChanges } from './vehicle-changes';
import { VehicleConnections } from './vehicle-connections';
import type { RowOption } from './vehicle-list-kinds';
import { VehicleNavigation } from './vehicle-navigation';

/**
 * A text may contain a newline to split it over two lines, which shows only where the styles
 * preserve white space.
 */
export interface Option {
  text: string;
  icon: string;
  color: 'light' | 'danger';
  /** It opens a page at once, without a question. */
  opens_page?: true;
  /**
   * The result is typed unknown, so a caller can't rely on what comes back, be it a promise or
   * nothing.
   */
  run: (row: VehicleListItem) => unknown;
}

/** The options of a vehicle's row in a list. */
@Service()
export class VehicleRowOptions {
  private readonly changes = inject(VehicleChanges);
  private readonly connections = inject(VehicleConnections);
  private readonly record_search = inject(RecordSearch);
  private readonly navigation = inject(VehicleNavigation);

  /**
   * The `Record` type makes the compiler demand an entry here for every `RowOption`, so a new kind
   * can't be forgotten.
   */
  readonly all: Record<RowOption, Option> = {
    edit: {
      text: 'Edit',
      icon: 'pencil-simple',
      color: 'light',
      opens_page: true,
      run: (row) => this.navigation.edit_profile(row.vehicle_profile_id),
    },
    delete: {
      text: 'Delete',
      icon: 'trash',
      color: 'danger',
      run: (row) => this.changes.remove_profile(row.vehicle_profile_id),
    },
    connect_to_profile: {
      text: 'Connect To\nProfile',
      icon: 'link-simple',
      color: 'light',
      // A record on file is addressed by `vehicle_id`, whereas the options for a profile pass
      // `vehicle_profile_id`. Don't swap the two.
      run: (row) => this.connections.connect_record(row.vehicle_id, 'Add Vehicle Profile'),
    },
    add_profile: {
      text: 'Add\nProfile',
      icon: 'plus-circle',
      color: 'light',
      opens_page: true,
      // The row isn't used, so the wizard starts without a preselected record.
      run: () => this.navigation.add_vehicle(),
    },
    view_profile: {
      text: 'View\nProfile',
      icon: 'car-profile',
      color: 'light',
      opens_page: true,
      run: (row) => this.navigation.open_vehicle(row.vehicle_profile_id),
    },
    disconnect: {
      text: 'Disconnect\nProfile',
      icon: 'link-break',
      color: 'danger',
      run: (row) => this.connections.disconnect(row.vehicle_profile_id),
    },
    connect_to_record: {
      text: 'Connect To\nVehicle On File',
      icon: 'link-simple',
      color: 'light',
      run: (row) => this.connections.connect_profile(row.vehicle_profile_id),
    },
    find_customer: {
      text: 'Connect To\nRecord On File',
      icon: 'link-simple',
      color: 'light',
      run: () => this.record_search.open({ back: 'history' }),
    },
  };
}
