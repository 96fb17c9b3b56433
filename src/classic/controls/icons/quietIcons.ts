import Ionicons from '@expo/vector-icons/Ionicons'

// Icons are letters of a font: screen readers would read them aloud in the middle of a button's name.
Object.assign(Ionicons.defaultProps ?? {}, { 'aria-hidden': true })
