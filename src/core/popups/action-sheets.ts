// The only import from the framework's index. In a chunk of its own the build leaves out the rest of the index.
export { ActionSheetController } from '@ionic/angular';
