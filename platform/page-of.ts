/** The page of a list that the app requests. A reload in the background gets all pages up to this one. */
interface Paging {
  page?: number;
  is_background_load?: boolean;
}

/** The requested rows and whether there are more, in the reply's own fields. */
export function page_of<Row, Rows extends string, More extends string>(
  rows: readonly Row[],
  { page = 1, is_background_load }: Paging,
  rows_field: Rows,
  more_field: More,
  page_size = 10,
) {
  const end = page * page_size;
  return {
    [rows_field]: rows.slice(is_background_load ? 0 : end - page_size, end),
    [more_field]: rows.length > end,
    next_page: page + 1,
  } as Record<Rows, Row[]> & Record<More, boolean> & { next_page: number };
}
