import { Injector, Type } from '@angular/core';
import { AngularDelegate, ConfigToken } from '@ionic/angular/common';
import { ModalController } from '@ionic/angular/modal-controller';
import { PopoverController } from '@ionic/angular/popover-controller';

// In a file of its own, so that all of it loads with the first dialog.

const config = { provide: ConfigToken, useValue: { useSetInputAPI: true } };

function create<T>(controller: Type<T>, parent: Injector): T {
  return Injector.create({ providers: [config, AngularDelegate, controller], parent }).get(controller);
}

export const modals = (injector: Injector): ModalController => create(ModalController, injector);
export const popovers = (injector: Injector): PopoverController => create(PopoverController, injector);
