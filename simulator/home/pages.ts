/** One page of a list, as the cloud sends it. */
export function pageOf<T>(
  list: T[],
  { pageNo = 1, pageSize = 10 }: { pageNo?: number | string; pageSize?: number | string },
) {
  const from = (Number(pageNo) - 1) * Number(pageSize)
  return {
    records: list.slice(from, from + Number(pageSize)),
    total: list.length,
    current: Number(pageNo),
    size: Number(pageSize),
  }
}
