export interface Paged<Row> {
  records: Row[]
  current?: number
  pages?: number
  total?: number
}

/** Whether more pages follow. Some replies give the number of rows, some that of the pages, and some neither. */
export function hasMore(
  { records, current, pages, total }: Paged<unknown>,
  rows: number,
  { pageNo = 1, pageSize = 1 },
) {
  if (!records.length) return false
  if (total) return rows < total
  return pages ? Number(current ?? pageNo) < pages : records.length >= pageSize
}

/** Gives null when the request was aborted. */
type AskPage<Row> = (fields: { pageNo: number; pageSize: number }) => Promise<Paged<Row> | null>

/** The loaded part of a list, and the number of the next page. */
export interface LoadedRows<Row> {
  rows: Row[]
  next: number
  hasMore: boolean
  /** Rows of a page. */
  size: number
}

/** As many rows as a cloud sends in one page. */
const most = 500

/** Loads the next page, or several in one request. */
export async function loadNext<Row>(
  { rows, next, size }: LoadedRows<Row>,
  ask: AskPage<Row>,
  pages = 1,
): Promise<LoadedRows<Row>> {
  const fields = { pageNo: (next - 1) / pages + 1, pageSize: size * pages }
  const reply = await ask(fields)
  const records = reply?.records ?? []
  const more = hasMore({ ...reply, records }, rows.length + records.length, fields)
  const came = records.length < fields.pageSize ? Math.max(1, Math.floor(records.length / size)) : pages
  // Rows of a page that isn't complete are left out, as they come again with that page.
  return {
    rows: [...rows, ...(more ? records.slice(0, came * size) : records)],
    next: next + came,
    hasMore: more,
    size,
  }
}

/** Loads as many rows again as were there before, in few requests; at least the first page. */
export async function loadAgain<Row>(count: number, ask: AskPage<Row>, size = 20): Promise<LoadedRows<Row>> {
  const wanted = Math.max(1, Math.ceil(count / size))
  let pages = Math.min(wanted, most / size)
  let held: LoadedRows<Row> = { rows: [], next: 1, hasMore: true, size }
  while (held.hasMore && held.next <= wanted) {
    held = await loadNext(held, ask, pages)
    // Some clouds send fewer rows than asked for: go on page by page.
    if ((held.next - 1) % pages) pages = 1
  }
  return held
}
