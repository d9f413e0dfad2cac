import { has_list, ReminderKind } from './shared/reminders';

/** The pages that a reminder's page can open. `next_step` is the next one in setting up a new vehicle. */
export type Place = 'next_step' | 'vehicle' | 'reminders' | 'list' | 'home';

interface Exits {
  /** The label of the back button; empty hides it. */
  back: 'Skip' | 'Cancel' | '';
  back_to: Place;
  hardware_back: Place;
  saved: Place;
  /** The label of the choice without a reminder; empty hides it. */
  off: 'No Alert' | 'Turn Off' | '';
}

const list_names = { recall: 'recalls_page', oem: 'maintenance_list_page' };

/** Where the buttons of a reminder's page lead, by the page that opened it. */
export function exits_of(kind: ReminderKind, from_type?: string): Exits {
  if (from_type === 'add_vehicle_page') {
    return { back: 'Skip', back_to: 'next_step', hardware_back: 'next_step', saved: 'next_step', off: 'No Alert' };
  }
  if (!has_list(kind)) {
    const is_edited = from_type === 'edit_vehicle_page';
    const hardware_back = is_edited ? 'reminders' : 'home';
    return {
      back: is_edited ? 'Cancel' : '',
      back_to: 'reminders',
      hardware_back,
      saved: 'reminders',
      off: 'No Alert',
    };
  }
  if (from_type === 'edit_vehicle_page') {
    const hardware_back = kind === 'recall' ? 'vehicle' : 'reminders';
    return { back: 'Cancel', back_to: 'vehicle', hardware_back, saved: 'list', off: '' };
  }
  const from_list = from_type === list_names[kind];
  return {
    back: from_list ? 'Cancel' : '',
    back_to: 'list',
    hardware_back: 'home',
    saved: 'list',
    off: from_list ? 'Turn Off' : '',
  };
}
