export async function shareImage(uri: string) {
  const picture = await (await fetch(uri)).blob()
  await shareFile(new File([picture], 'brimo.png', { type: 'image/png' }))
}

export async function shareText(text: string) {
  const file = new File([text], 'brimo.txt', { type: 'text/plain' })
  await shareFile(file, { text })
}

async function shareFile(file: File, data: ShareData = { files: [file] }) {
  if (!navigator.canShare?.(data)) return download(file)
  try {
    await navigator.share(data)
  } catch (error) {
    const reason = error instanceof DOMException && error.name
    // The browser reports a share sheet that was closed as an error, and opens none long after the tap.
    if (reason === 'NotAllowedError') download(file)
    else if (reason !== 'AbortError') throw error
  }
}

/** Where there is no share sheet. */
function download(file: File) {
  const link = document.createElement('a')
  link.href = URL.createObjectURL(file)
  link.download = file.name
  link.click()
  setTimeout(() => URL.revokeObjectURL(link.href), 10_000)
}
