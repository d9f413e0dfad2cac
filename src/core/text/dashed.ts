type Dashed<Name extends string> = Name extends `${infer First}_${infer Rest}` ? `${First}-${Dashed<Rest>}` : Name;

/**
 * The server names many pages as the app does, but with underscores. The compiler knows the result, and so can check an
 * address that contains it.
 */
export function dashed<Name extends string>(name: Name): Dashed<Name> {
  return name.replaceAll('_', '-') as Dashed<Name>;
}
