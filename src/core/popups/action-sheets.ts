// The one place that may take it from the framework's index: on its own in a chunk, the rest of the index is left out.
export { ActionSheetController } from '@ionic/angular';
