/*
 * Lists chats as rows that fade in one after another, and hands the pressed chat back through
 * `onSelect`. It keeps the order of `chats` and needs a unique `id` for each, as that is the row's
 * key.
 */
import { StyleSheet, View } from 'react-native'
import Animated, { FadeInDown } from 'react-native-reanimated'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { classicColors } from '../controls/colors'
import { Ionicons } from '../controls/icons/Ionicons'
import { StyledText } from '../controls/StyledText'

/**
 * The delay between neighbouring rows: the first starts at 0 ms, the second at 100 ms and the
 * fourth at 300 ms.
 */
const CASCADE_MS = 100

type RecentChat = { id: number; title: string }
type RecentChatsProps<Chat> = { heading: string; chats: Chat[]; onSelect: (chat: Chat) => void }

/**
 * Generic, so that `onSelect` receives the caller's own chat type with its additional fields.
 */
export function RecentChats<Chat extends RecentChat>({ heading, chats, onSelect }: RecentChatsProps<Chat>) {
  // An empty list hides the heading too.
  if (chats.length === 0) return null
  return (
    <View style={styles.section}>
      <StyledText type="bold">{heading}</StyledText>
      {chats.map((chat, index) => (
        <Animated.View key={chat.id} entering={FadeInDown.delay(index * CASCADE_MS)}>
          <PressableFeedback onPress={() => onSelect(chat)} style={styles.card}>
            <StyledText numberOfLines={1} style={styles.title}>
              {chat.title}
            </StyledText>
            <Ionicons name="chevron-forward" size={18} color={classicColors['dark-grey']} />
          </PressableFeedback>
        </Animated.View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  section: { gap: 10, marginTop: 24 },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 16,
    borderWidth: 2,
    borderColor: classicColors['light-grey-3'],
    borderRadius: 20,
  },
  title: { flex: 1 },
})
