/** Words by objective. Each line: Korean | English | example sentence | its translation. */
export const korean: Record<string, string> = {
  'Introduce yourself': `
    이름 | name | 제 이름은 민지예요. | My name is Minji.
    반갑습니다 | pleased to meet you | 만나서 반갑습니다. | Pleased to meet you.
    살다 | to live | 저는 서울에 살아요. | I live in Seoul.
    이웃 | neighbour | 저는 새 이웃이에요. | I am your new neighbour.`,
  'Order a coffee': `
    커피 | coffee | 커피 한 잔 주세요. | A coffee, please.
    우유 | milk | 우유는 빼 주세요. | Without milk, please.
    물 | water | 물도 주세요. | Water too, please.
    얼마예요? | How much is it? | 커피 한 잔에 얼마예요? | How much is a coffee?`,
  'Buy fruit at the market': `
    사과 | apple | 사과가 아주 달아요. | The apples are very sweet.
    딸기 | strawberry | 딸기 있어요? | Do you have strawberries?
    과일 | fruit | 과일을 좋아해요. | I like fruit.
    싸다 | cheap | 오늘은 배가 싸요. | Pears are cheap today.`,
  'Ask for directions': `
    오른쪽 | right side | 오른쪽으로 가세요. | Go to the right.
    왼쪽 | left side | 왼쪽에 있어요. | It is on the left.
    어디 | where | 지하철역이 어디예요? | Where is the underground station?
    가깝다 | near | 여기서 가까워요? | Is it near here?`,
  'Check in at a hotel': `
    예약 | booking | 예약했어요. | I have a booking.
    방 | room | 방이 아주 넓어요. | The room is very spacious.
    열쇠 | key | 열쇠 여기 있습니다. | Here is your key.
    아침 식사 | breakfast | 아침 식사는 몇 시예요? | What time is breakfast?`,
  'Make plans with a friend': `
    주말 | weekend | 주말에 뭐 해요? | What are you doing at the weekend?
    친구 | friend | 친구를 만나요. | I am meeting a friend.
    영화 | film | 같이 영화 볼까요? | Shall we watch a film together?
    좋아요 | sounds good | 좋아요, 토요일에 만나요. | Sounds good, see you on Saturday.`,
}
