/** The member names a vehicle by its record on file, VIN or type, confirms it, and saves it with a trim level. */
export type AddVehicleStep = 'record' | 'vin' | 'type' | 'confirm' | 'trim';

interface StepWords {
  question: string;
  back: 'Back' | 'Cancel';
  next: 'Next' | 'Save';
}

export const add_vehicle_steps: Record<AddVehicleStep, StepWords> = {
  record: { question: "What's your vehicle?", back: 'Cancel', next: 'Next' },
  vin: { question: "What's your VIN?", back: 'Back', next: 'Next' },
  type: { question: 'Select Your Vehicle Type', back: 'Back', next: 'Next' },
  confirm: { question: 'Is This Your Vehicle?', back: 'Back', next: 'Next' },
  trim: { question: 'Which Trim Level?', back: 'Cancel', next: 'Save' },
};
