// Reminders only reach phones.

export async function getPushToken(): Promise<string | null> {
  return null
}

export const onPushTokenRefresh = (_listener: (token: string) => void) => () => {}
