export async function shareImage(uri: string) {
  const picture = await (await fetch(uri)).blob()
  const file = new File([picture], 'brimo.png', { type: 'image/png' })
  if (navigator.canShare?.({ files: [file] })) await openShareSheet({ files: [file] })
  else download(file)
}

export async function shareText(text: string) {
  if (navigator.canShare?.({ text })) await openShareSheet({ text })
  else download(new File([text], 'brimo.txt', { type: 'text/plain' }))
}

async function openShareSheet(data: ShareData) {
  try {
    await navigator.share(data)
  } catch (error) {
    // The browser reports a share sheet that was closed as an error.
    if (!(error instanceof DOMException && error.name === 'AbortError')) throw error
  }
}

/** For browsers without a share sheet. */
function download(file: File) {
  const link = document.createElement('a')
  link.href = URL.createObjectURL(file)
  link.download = file.name
  link.click()
  setTimeout(() => URL.revokeObjectURL(link.href), 10_000)
}
