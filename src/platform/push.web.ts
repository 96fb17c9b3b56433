// Reminders reach phones only.

export async function getPushToken(): Promise<string | null> {
  return null
}

export const onPushTokenRefresh = (_listener: (token: string) => void) => () => {}
