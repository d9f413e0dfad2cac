/** The data of the vehicle-data service: a few models, their trims, and a dozen VINs. */

export interface Model {
  make: string;
  model: string;
  trims: string[];
}

export const models: Model[] = [
  { make: 'Subaru', model: 'Outback', trims: ['2.5i', '2.5i Premium', '3.6R Limited'] },
  { make: 'Subaru', model: 'Forester', trims: ['Base', 'Sport', 'Touring'] },
  { make: 'Subaru', model: 'Impreza', trims: ['Base', 'Premium'] },
  { make: 'Honda', model: 'Fit', trims: ['LX', 'EX', 'EX-L'] },
  { make: 'Honda', model: 'Civic', trims: ['LX', 'EX', 'Si'] },
  { make: 'Honda', model: 'CR-V', trims: ['LX', 'EX', 'Touring'] },
  { make: 'Toyota', model: 'Tacoma', trims: ['SR', 'SR5', 'TRD Off-Road'] },
  { make: 'Toyota', model: 'RAV4', trims: ['LE', 'XLE', 'Limited'] },
  { make: 'Toyota', model: 'Corolla', trims: ['L', 'LE', 'SE'] },
  { make: 'Ford', model: 'Ranger', trims: ['XL', 'XLT'] },
  // The service has no trims of this model.
  { make: 'Ford', model: 'Focus', trims: [] },
  { make: 'Jeep', model: 'Wrangler', trims: ['Sport', 'Sahara', 'Rubicon'] },
];

/** Makes that the service no longer sells data for. */
export const closed_makes = ['Saturn'];

type Car = [year: string, make: string, model: string];

export const cars_by_vin = new Map<string, Car>([
  ['4S4BSAFC8K3312087', ['2019', 'Subaru', 'Outback']],
  ['JHMGE8H59EC004176', ['2014', 'Honda', 'Fit']],
  ['19XFB2F59CE041533', ['2012', 'Honda', 'Civic']],
  ['1FTYR10D86PA31450', ['2006', 'Ford', 'Ranger']],
  ['1FAHP35N29W102938', ['2009', 'Ford', 'Focus']],
  ['2T3P1RFV5MC187224', ['2021', 'Toyota', 'RAV4']],
  ['5TFCZ5AN3HX081726', ['2017', 'Toyota', 'Tacoma']],
  ['2T1BURHE0JC034455', ['2018', 'Toyota', 'Corolla']],
  ['JF2SKAWC6KH441290', ['2019', 'Subaru', 'Forester']],
  ['4S3GKAA65J3605512', ['2018', 'Subaru', 'Impreza']],
  ['7FARW2H89LE012366', ['2020', 'Honda', 'CR-V']],
  ['1C4HJXDG4MW523107', ['2021', 'Jeep', 'Wrangler']],
]);

/** The service can't look up this vehicle. */
export const unknown_vin = '1G8ZH52812Z100000';
