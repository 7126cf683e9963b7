export interface Paged<Row> {
  records: Row[]
  current?: number
  pages?: number
  total?: number
}

/** Whether more pages follow. Some replies give the number of rows, some that of the pages, and some neither. */
export function goesOn({ records, current, pages, total }: Paged<unknown>, rows: number, { pageNo = 1, pageSize = 1 }) {
  if (!records.length) return false
  if (total) return rows < total
  return pages ? Number(current ?? pageNo) < pages : records.length >= pageSize
}

/** Gives null when the request was aborted. */
type AskPage<Row> = (fields: { pageNo: number; pageSize: number }) => Promise<Paged<Row> | null>

/** The loaded part of a list, and the number of the next page. */
export interface Held<Row> {
  rows: Row[]
  next: number
  goesOn: boolean
  /** Rows of a page. */
  size: number
}

/** As many rows as a cloud sends in one page. */
const most = 500

/** The next page too, or several pages in one. */
export async function further<Row>({ rows, next, size }: Held<Row>, ask: AskPage<Row>, pages = 1): Promise<Held<Row>> {
  const fields = { pageNo: (next - 1) / pages + 1, pageSize: size * pages }
  const reply = await ask(fields)
  const records = reply?.records ?? []
  const more = goesOn({ ...reply, records }, rows.length + records.length, fields)
  const came = records.length < fields.pageSize ? Math.max(1, Math.floor(records.length / size)) : pages
  // What begins a further page comes with that.
  return { rows: [...rows, ...(more ? records.slice(0, came * size) : records)], next: next + came, goesOn: more, size }
}

/** As many rows as were there, or the first page: whoever has scrolled far doesn't wait for each page again. */
export async function again<Row>(count: number, ask: AskPage<Row>, size = 20): Promise<Held<Row>> {
  const wanted = Math.max(1, Math.ceil(count / size))
  let pages = Math.min(wanted, most / size)
  let held: Held<Row> = { rows: [], next: 1, goesOn: true, size }
  while (held.goesOn && held.next <= wanted) {
    held = await further(held, ask, pages)
    // Some clouds send fewer rows than asked for: go on page by page.
    if ((held.next - 1) % pages) pages = 1
  }
  return held
}
