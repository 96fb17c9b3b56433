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
    // Browsers report a closed share sheet as an `AbortError`. With a `NotAllowedError`, they refuse to open one, for
    // example because the tap was too long ago.
    if (reason === 'NotAllowedError') download(file)
    else if (reason !== 'AbortError') throw error
  }
}

/** Saves the file as a download, if there is no share sheet. */
function download(file: File) {
  const link = document.createElement('a')
  link.href = URL.createObjectURL(file)
  link.download = file.name
  link.click()
  setTimeout(() => URL.revokeObjectURL(link.href), 10_000)
}
