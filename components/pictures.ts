/** iOS draws nothing on a larger canvas. */
const mostPixels = 4096 * 4096

/** Makes a photo smaller before the upload, and turns it upright. Name and type stay. */
export async function compressImage(file: File): Promise<File> {
  const image = new Image()
  image.src = URL.createObjectURL(file)
  try {
    await image.decode()
    const { naturalWidth: width, naturalHeight: height } = image
    const scale = Math.min(1, Math.sqrt(mostPixels / (width * height)))
    const canvas = document.createElement('canvas')
    canvas.width = Math.floor(width * scale)
    canvas.height = Math.floor(height * scale)
    const pen = canvas.getContext('2d')!
    // A white ground, as transparent parts would become black.
    pen.fillStyle = 'white'
    pen.fillRect(0, 0, canvas.width, canvas.height)
    pen.drawImage(image, 0, 0, canvas.width, canvas.height)
    const picture = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg', 0.4))
    if (!picture) throw new Error('Compress failed')
    return new File([picture], file.name, { type: file.type })
  } finally {
    URL.revokeObjectURL(image.src)
  }
}
