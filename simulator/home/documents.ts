/** A PDF with one line on each page. */
export function pdfOf(...lines: string[]) {
  // Objects 1 to 3 are the catalog, the list of pages and the font. Each page then takes two,
  // itself and its content, so two lines give pages 4 and 6 with contents 5 and 7.
  const pages = lines.map((_, index) => 4 + 2 * index)
  const objects = [
    '<</Type/Catalog/Pages 2 0 R>>',
    `<</Type/Pages/Count ${lines.length}/Kids[${pages.map((page) => `${page} 0 R`).join(' ')}]>>`,
    '<</Type/Font/Subtype/Type1/BaseFont/Helvetica>>',
    ...lines.flatMap((line, index) => {
      const text = `BT /F 24 Tf 60 720 Td (${line}) Tj ET`
      const rest = `/MediaBox[0 0 595 842]/Resources<</Font<</F 3 0 R>>>>/Contents ${pages[index]! + 1} 0 R`
      return [`<</Type/Page/Parent 2 0 R${rest}>>`, `<</Length ${text.length}>>stream\n${text}\nendstream`]
    }),
  ]
  let text = '%PDF-1.4\n'
  const places = objects.map((object, index) => {
    // The table needs the offset at which each object starts, so it is taken before the object is
    // added.
    const place = text.length
    text += `${index + 1} 0 obj${object}endobj\n`
    return `${String(place).padStart(10, '0')} 00000 n \n`
  })
  const table = `xref\n0 ${places.length + 1}\n0000000000 65535 f \n${places.join('')}`
  return `${text}${table}trailer<</Size ${places.length + 1}/Root 1 0 R>>\nstartxref\n${text.length}\n%%EOF`
}
