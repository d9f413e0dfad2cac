/*
 * Turns a visit into rows for its services and rows for its sums. No amount is calculated: each is
 * a field of the visit, passed on as text.
 */
import type { ServiceRecord } from './service-record';
import { is_manual_entry, total_of } from './visits';

interface AmountRow {
  label: string;
  /** Empty if the shop hides it. */
  amount: string;
  look: '' | 'minor' | 'total';
}

/** The services and extra charges of a visit, and their sums. */
export function amounts_of(visit: ServiceRecord): { services: AmountRow[]; sums: AmountRow[] } {
  const is_order = !is_manual_entry(visit);
  // A manual entry shows its amounts whatever the two fields say. A repair order with '1' and
  // 'total' keeps its service labels but loses the prices, the extra charges and every sum, the
  // total included.
  const are_shown = !is_order || (visit.is_show_dollars === '1' && visit.show_dollars_type === 'all');
  const services = visit.service_item.map(({ service_name, service_price }) => ({
    label: service_name,
    amount: are_shown ? service_price : '',
    look: '' as const,
  }));
  if (!are_shown) return { services, sums: [] };

  const total = { label: 'Total', amount: total_of(visit), look: 'total' as const };
  if (!is_order) return { services, sums: [total] };
  const minor = (label: string, amount: string) => ({ label, amount, look: 'minor' as const });
  // An extra charge with an empty amount is dropped below, while Sub Total and Tax stay even when
  // empty.
  const extras = [
    minor('SHOP SUPPLIES', visit.fShopSuppliesAmount),
    minor('HAZARD WASTE DISPOSAL FEES', visit.fHazardWasteAmount),
    minor(visit.discount_type_name, visit.fDiscountAmount),
    minor('OTHER', visit.final_other_service_total),
  ];
  return {
    services: [...services, ...extras.filter(({ amount }) => amount)],
    sums: [minor('Sub Total', visit.manual_counted_sub_total_ostres), minor('Tax', visit.fTaxAmount), total],
  };
}
