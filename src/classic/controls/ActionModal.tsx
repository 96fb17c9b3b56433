/*
 * Asks for confirmation in a sheet and then runs an action. The parent opens it with `present` and
 * can pass data for this one opening. The data is kept in state, given to the body if that is a
 * function, and handed to the action on confirmation.
 */
import { type ReactNode, type Ref, useImperativeHandle, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useLocalization } from '@/core/texts/useLocalization'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { useOneAtATime } from '@/design/press/useOneAtATime'
import { BlueButton } from './BlueButton'
import { Sheet, type SheetHandle } from './Sheet'
import { StyledText } from './StyledText'

type ActionData<Props> = { actionFunctionProps: Props }

/**
 * With the default `void`, `present()` is called without data.
 */
export type ActionModalHandle<Props = void> = { present: (data?: ActionData<Props>) => void }

type ActionModalProps<Props> = {
  ref?: Ref<ActionModalHandle<Props>>
  title: string
  /** The body, or a function that renders it from the `actionFunctionProps` passed to `present`. */
  children: ReactNode | ((props: Props) => ReactNode)
  /** Called when the learner has confirmed and the sheet has closed. */
  actionFunction: (props: Props) => void
  actionText: string
  /** Adds a button that closes the sheet. */
  cancel?: boolean
}

/** A sheet that asks the learner to confirm an action. */
export function ActionModal<Props = void>({
  ref,
  title,
  children,
  actionFunction,
  actionText,
  cancel = false,
}: ActionModalProps<Props>) {
  const { t } = useLocalization()
  const sheet = useRef<SheetHandle>(null)
  const [data, setData] = useState<ActionData<Props>>()
  // Replaces the data on each opening, even with undefined, so that nothing from an earlier
  // opening reaches the action.
  useImperativeHandle(ref, () => ({
    present(newData) {
      setData(newData)
      sheet.current?.present()
    },
  }))
  const confirm = useOneAtATime(async () => {
    // Waits for the sheet to close, so that an action that navigates or opens another sheet does
    // not run while this one is still up.
    await sheet.current?.dismiss()
    // Without data this passes undefined, which the cast allows for `void` props.
    actionFunction(data?.actionFunctionProps as Props)
  })
  // A body function is not called until `present` has supplied data. The data is not cleared on
  // closing, so the body stays in place while the sheet slides away.
  return (
    <Sheet ref={sheet} label={title} style={styles.content}>
      <StyledText type="title" style={styles.title}>
        {title}
      </StyledText>
      {typeof children === 'function' ? data && children(data.actionFunctionProps) : children}
      <View>
        <BlueButton small onPress={() => void confirm()}>
          {actionText}
        </BlueButton>
        {cancel && (
          <PressableFeedback onPress={() => sheet.current?.dismiss()} style={styles.cancel}>
            <StyledText style={styles.title}>{t('common.cancel')}</StyledText>
          </PressableFeedback>
        )}
      </View>
    </Sheet>
  )
}

const styles = StyleSheet.create({
  content: { gap: 15, paddingHorizontal: 20 },
  title: { textAlign: 'center' },
  cancel: { marginTop: 8, padding: 12 },
})
